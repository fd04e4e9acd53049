#pragma once

#include "game/town/shop/ShopScreenCtx.h"
#include "game/town/shop/categories/ICategoryData.h"

namespace town::shop {

// Fetches a category when somebody needs it, and keeps it until the shop's data is outdated.
class CategoriesDataLogic final : public BaseDisposable, public ICategoryData {
 public:
  struct Ctx {
    Ref<ShopSignals> Signals;
    Ref<network::INetworkClient> NetworkClient;
    Ref<IShopItemCache> ItemCache;
  };

  explicit CategoriesDataLogic(Ctx ctx);

  Observable<ShopCategory> CategoryUpdated() const override { return _categoryUpdated; }
  const std::vector<CardData>& GetCategoryCurrData(ShopCategory category) const override;
  bool IsCategoryDirty(ShopCategory category) const override;
  Task<> RefreshCategory(ShopCategory category) override;

 private:
  struct Entry {
    std::optional<std::vector<CardData>> Cards;
    bool IsDirty = true;
    // Whether it was marked since the latest request was sent.
    bool IsOvertaken = false;
    Task<> Fetch;
  };

  Task<> Fetch(ShopCategory category);
  void Store(ShopCategory category, const std::vector<data::ShopItemData>& items);

  Ctx _ctx;
  std::map<ShopCategory, Entry> _entries;
  std::vector<CardData> _cardsDataSkeleton;
  Ref<Command<ShopCategory>> _categoryUpdated = AddTo(this, New<Command<ShopCategory>>());
};

}  // namespace town::shop
