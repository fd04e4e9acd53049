/*
 * Looks in the cache first and asks the backend only on a miss, then stores the new card for the
 * next call.
 */
#include "game/town/map/selling/CardDataLogic.h"

#include "game/network/endpoints/ShopRequests.h"
#include "game/town/shop/cards/ShoppingExtensions.h"

namespace town::map {

Task<std::optional<shop::CardData>> CardDataLogic::GetCardDataAsync(int64_t shopItemId) {
  if (auto known = _ctx.ShopItemCache->GetCardData(shopItemId)) co_return known;

  std::vector ids{shopItemId};
  auto items = co_await network::ShopItemsRequest(_ctx.NetworkClient).GetAsync(ids);
  if (!items) co_return std::nullopt;
  // Picked by its id, as the answer may hold more than the item that was asked for.
  auto item = std::ranges::find(*items, shopItemId, &data::ShopItemData::Id);
  if (item == items->end()) {
    Log::Error("The shop has no item {}", shopItemId);
    co_return std::nullopt;
  }
  auto card = shop::ShoppingExtensions::TryConvertOrLog(*item);
  // A card that can't be converted isn't stored, so the next call asks the backend again.
  if (card) _ctx.ShopItemCache->UpdateItem(*card);
  co_return card;
}

}  // namespace town::map
