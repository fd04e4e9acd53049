#include "game/legacy/scene/wiring/Districts.h"

#include "game/api/socket/ApiWebSocket.h"
#include "game/legacy/districts/DistrictsEntity.h"
#include "game/legacy/scene/wiring/RegionMap.h"

namespace legacy::wiring {

void AddDistricts(RegionMap& map) {
  auto& products = map.Products;
  auto districts = map.Add<DistrictsEntity>({
      .TovnikLoaded = map.TovnikLoaded,
      .UserId = map.UserId,
      .FeatureEnabled = map.IsOn("toggle-terminals"),
      .BuildingsChanged = Merge({products.BuildingPurchased, products.BuildingSold, products.BuildingsShuffled}),
      .Notifications = *api::ApiWebSocket::Instance()->OnMessageReceived(),
      .RewardClaimed = map.Account.RewardClaimed,
  });
  map.Districts.Mining = districts->Mining();
}

}  // namespace legacy::wiring
