#pragma once

#include "engine/streams/Property.h"
#include "game/town/population/roads/VehicleRoadsLogic.h"
#include "game/town/population/vehicles/VehicleUnitsLogic.h"

namespace town::population {

// Decides who is put on the roads, and where: as the town opens, after a purchase, and now and then one who waits.
class VehiclesSpawnLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<VehicleRoadsLogic> Roads;
    Ref<VehicleUnitsLogic> VehicleUnits;
    VehiclesSpawnConfig Config;
    VehiclesOverlapConfig OverlapConfig;
    Ref<ReadOnlyProperty<bool>> IsVehiclesPaused;
    Ref<ReadOnlyProperty<bool>> IsVehiclesVisible;
  };

  explicit VehiclesSpawnLogic(Ctx ctx);

  void SpawnInitial();
  // Others make way for it. When the roads have no place for it this throws, and it waits like any other.
  Ref<VehicleUnitEntity> SpawnPurchasedVehicle(const Ref<data::VehicleMapItem>& item);

 private:
  void Recycle();
  // Those near the point that go its way.
  std::vector<Ref<VehicleUnitEntity>> GetBlockingVehicles(const SpawnPointConfig& point) const;

  Ctx _ctx;
};

}  // namespace town::population
