/*
 * Builds the vehicles, which get paths and spawn points from the districts through callbacks, and
 * buying and selling from TradeIn. It therefore runs after AddDistricts and AddPurchasing.
 */
#include "game/town/map/wiring/Traffic.h"

#include "engine/assets/Assets.h"
#include "game/town/map/items/IMapItemsProvider.h"
#include "game/town/map/wiring/Map.h"
#include "game/town/map/wiring/Population.h"
#include "game/town/population/vehicles/VehiclesConfig.h"
#include "game/town/population/vehicles/VehiclesEntity.h"

namespace town::map::steps {

void AddVehicles(Map& map) {
  // FollowModes hides the vehicles while a district is edited and halts them while the map is
  // paused. After a district has changed, RefreshRoads is executed before RefreshVehicles.
  map.Add<population::VehiclesEntity>({
      .MapItems = map.MapItems->Vehicles(),
      .Config = The<Assets>().Load<population::VehiclesConfig>("config/town/VehiclesConfig"),
      .AssetLoader = map.AssetLoader,
      .GetAllPaths = Calls(map.Land.Districts, &DistrictsEntity::GetAllPaths),
      .GetAllSpawnPoints = Calls(map.Land.Districts, &DistrictsEntity::GetAllSpawnPoints),
      .RefreshRoads = map.Refresh.Roads,
      .RefreshVehicles = map.Refresh.Vehicles,
      .IsVehiclesVisible = map.Switches.IsVehiclesVisible,
      .IsVehiclesPaused = map.Switches.IsVehiclesPaused,
      .SceneClick = map.Gestures.SceneClick,
      .MapItemClick = map.MapItemClick,
      .CameraControl = map.CameraControl,
      .Trade = TradeIn(map, data::MapItemType::VEHICLE),
  });
}

}  // namespace town::map::steps
