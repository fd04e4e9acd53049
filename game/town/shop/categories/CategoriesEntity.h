#pragma once

#include "game/town/shop/categories/CategoriesScrollLogic.h"
#include "game/town/shop/categories/ICategoryData.h"

namespace analytics {
class IReportAnalytics;
}

namespace town::shop {

// The screen with all of one category: its filters, the cards on offer, the way to its neighbours, and what the player
// has obtained. It fetches an outdated category when it comes to show it, not while it does.
class CategoriesEntity final : public RoutedSheet {
 public:
  struct Ctx {
    ShopScreenCtx Shop;
    Ref<CategoriesConfig> Config;
    Ref<ICategoryData> CategoryData;
    Ref<analytics::IReportAnalytics> LegacyAnalytics;
  };

  explicit CategoriesEntity(Ctx ctx);

  // Before it is routed, or while it is shown.
  void Setup(ShopCategory category, bool isSingle);
  // In the order of the grid; with the obtained ones among the others, unless that is told.
  std::vector<CardData> GetCardsData(ShopCategory category, CardPartner partner, MetaFilterSort filterSort,
                                     std::optional<bool> obtained = {}) const;
  MetaFilterSort FilterSort() const { return _metaFilterSort->Value(); }

  void Enable() override;
  void Disable() override;

 private:
  void Listen();
  void AskForReload(CategoriesScrollSave save);
  void CheckForRefresh();
  Task<> FetchIfDirty(CategoriesScrollSave save);

  Ctx _ctx;
  Ref<Property<bool>> _isViewActive = AddTo(this, New<Property<bool>>(false));
  Ref<Property<MetaFilterSort>> _metaFilterSort = AddTo(this, New<Property<MetaFilterSort>>());
  Ref<CategoryCardsLogic> _cards;
  Ref<NavigationLogic> _navigation;
  Ref<CategoriesScrollLogic> _list;

  CategoriesScrollLogic::Options _options;
  // All that happens in one frame leads to one reload, at its end.
  std::optional<CategoriesScrollSave> _reload;
  bool _categoryChanged = false;
  bool _needRestoreScrollNavigation = false;
};

}  // namespace town::shop
