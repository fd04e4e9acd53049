#include "game/town/map/wiring/Population.h"

#include "game/network/endpoints/MapRequests.h"
#include "game/network/endpoints/ShopRequests.h"
#include "game/town/map/items/DevMapItemProvider.h"
#include "game/town/map/wiring/Map.h"

namespace town::map::steps {

population::TradeServices TradeIn(const Map& map, data::MapItemType type) {
  using Item = Ref<data::MapItem>;
  bool isPerson = type == data::MapItemType::PERSON;
  auto devItems = map.MapItems.As<DevMapItemProvider>();
  auto purchase = [=, request = network::ShopItemPurchaseRequest(map.NetworkClient)](int64_t shopItemId) {
    if (devItems)
      return Task<Item>::Done(isPerson ? Item(devItems->RandomCharacter()) : Item(devItems->RandomVehicle()));
    return isPerson ? request.CharacterPostAsync(shopItemId) : request.VehiclePostAsync(shopItemId);
  };
  auto sell = [=, request = network::MapItemSaleRequest(map.NetworkClient)](int64_t id) {
    return devItems ? Task<bool>::Done(true) : request.DeleteAsync(id);
  };
  return {
      .Purchasing = map.Editing.Purchasing,
      .SellMapItem = map.SellMapItem,
      .RequestPurchase = purchase,
      .RequestSell = sell,
      .SetInputLocked = map.SetInputLocked,
      .HideUi = map.HideUi,
      .OpenHud = map.OpenHud,
      .ClaimPurchaseReward = map.Editing.ClaimPurchaseReward,
      .MapItemPurchased = map.MapItemPurchased,
      .MapItemSold = map.MapItemSold,
  };
}

}  // namespace town::map::steps
