/*
 * Builds the purchase, move and sale of a decor in two ways: Of sends them through a network
 * client, while Mock answers them locally with the help of the developers' items. Both hand out
 * plain functions, so a caller needn't know which kind it holds. The functions share ownership of
 * the client or provider that they capture.
 */
#include "game/town/map/decors/editing/DecorRequests.h"

#include "game/network/endpoints/MapRequests.h"
#include "game/network/endpoints/ShopRequests.h"
#include "game/town/map/items/DevMapItemProvider.h"

namespace town::map {

namespace {

// Meta, cell and district come from the decor asked for; whatever else the answer holds, its id
// included, is the random decor's.
Task<Ref<data::MapItem>> PretendPurchase(Ref<DevMapItemProvider> devItems, DecorRequests::Decor decor) {
  auto bought = devItems->RandomDecor();
  bought->Meta = decor->Meta;
  bought->StartedCell = decor->StartedCell;
  bought->DistrictId = decor->DistrictId;
  co_await Delay(1);
  co_return bought;
}

}  // namespace

DecorRequests DecorRequests::Of(const Ref<network::INetworkClient>& client) {
  return {
      .Purchase =
          [client](int64_t shopItemId, Decor decor) {
            // value() throws if there is no district or cell, so the decor must have been placed
            // before.
            return network::ShopItemPurchaseRequest(client).DecorPostAsync(shopItemId, decor->DistrictId.value(),
                                                                           decor->StartedCell.value());
          },
      .Move =
          [client](Decor decor) {
            return network::MapItemMoveRequest(client).DecorPutAsync(decor->Id, decor->StartedCell.value(),
                                                                     decor->DistrictId);
          },
      .Sell = [client](int64_t id) { return network::MapItemSaleRequest(client).DeleteAsync(id); },
  };
}

DecorRequests DecorRequests::Mock(const Ref<DevMapItemProvider>& devItems) {
  return {
      .Purchase = [devItems](int64_t, Decor decor) { return PretendPurchase(devItems, decor); },
      .Move = [](Decor decor) { return Task<Ref<data::MapItem>>::Done(decor); },
      .Sell = [](int64_t) { return Task<bool>::Done(true); },
  };
}

}  // namespace town::map
