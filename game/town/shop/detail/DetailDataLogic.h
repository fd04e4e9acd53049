#pragma once

#include "game/network/endpoints/ShopRequests.h"
#include "game/town/shop/ShopSignals.h"
#include "game/town/shop/cards/ShopItemCache.h"

namespace town::shop {

class ICategoryData;

// Knows the cards for the carousel, whether they can still be trusted, and how to fetch them again.
class DetailDataLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<ICategoryData> CategoryData;
    // As the grid shows them.
    std::function<std::vector<CardData>(const ShopCardOpenEvent&)> GetCachedCardsData;
    Observable<> RefreshRequest;
    Ref<network::INetworkClient> NetworkClient;
    Ref<IShopItemCache> ItemCache;
  };

  explicit DetailDataLogic(Ctx ctx);

  // The item's whole category, or the item alone. What is outdated has no status, and so offers nothing.
  std::vector<CardData> GetCards(const ShopCardOpenEvent& opening) const;
  bool IsDirty(const ShopCardOpenEvent& opening) const;
  // It is still dirty afterwards only if it couldn't be had. Answers whether there is such an item, as far as is known.
  Task<bool> Refresh(ShopCardOpenEvent opening);

 private:
  bool IsCardDirty(int64_t id) const;
  Task<bool> RefreshCard(int64_t id);

  Ctx _ctx;
  // Those that were fetched by themselves since the last request for a refresh.
  std::set<int64_t> _freshIds;
  int _refreshRequests = 0;
};

}  // namespace town::shop
