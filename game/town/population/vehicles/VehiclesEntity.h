#pragma once

#include "game/town/input/Interactions.h"
#include "game/town/population/roads/SpawnPointView.h"
#include "game/town/population/trade/TradeServices.h"

namespace content {
class KeyedAssetLoader;
}
namespace town {
class ICameraControl;
}

namespace town::population {

class VehicleRoadsLogic;
class VehiclesSpawnLogic;
class VehicleUnitsLogic;
struct VehiclesConfig;

// The town's traffic: the vehicles that the player has, and the buying and selling of them.
class VehiclesEntity final : public BaseDisposable {
 public:
  static constexpr auto VehiclesRootName = "Vehicles";

  struct Ctx {
    // One whose model hasn't been loaded is logged and left out.
    std::vector<Ref<data::VehicleMapItem>> MapItems;
    Ref<VehiclesConfig> Config;
    Ref<content::KeyedAssetLoader> AssetLoader;

    std::function<std::vector<Ref<ISplinePath>>()> GetAllPaths;
    std::function<std::vector<SpawnPointConfig>()> GetAllSpawnPoints;
    Observable<> RefreshRoads;
    // Takes those off the roads whose lane has gone.
    Observable<> RefreshVehicles;
    Ref<ReadOnlyProperty<bool>> IsVehiclesVisible;
    Ref<ReadOnlyProperty<bool>> IsVehiclesPaused;

    Observable<ClickInteraction> SceneClick;
    Ref<Command<Ref<data::MapItem>>> MapItemClick;
    Ref<ICameraControl> CameraControl;
    TradeServices Trade;
  };

  explicit VehiclesEntity(Ctx ctx);

 private:
  void AddUnits();
  void AddSpawning();
  void AddTrade();
  void FollowTheMap();
  void CreateInitialVehicles();

  Ctx _ctx;
  Ref<VehicleRoadsLogic> _roads;
  Ref<VehicleUnitsLogic> _units;
  Ref<VehiclesSpawnLogic> _spawn;
};

}  // namespace town::population
