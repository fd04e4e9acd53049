#pragma once

#include "game/town/population/vehicles/VehicleUnitEntity.h"
#include "game/town/population/vehicles/VehicleViewFactory.h"

namespace town::population {

// All vehicles, on the roads or waiting. They are hidden and paused as one, so it makes no difference when one came.
class VehicleUnitsLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<VehicleViewFactory> ViewFactory;
    VehiclesMovementConfig MovementConfig;
    VehiclesRigConfig RigConfig;
  };

  explicit VehicleUnitsLogic(Ctx ctx);

  // It isn't on a road yet. Throws when the id is taken, or the model hasn't been loaded.
  Ref<VehicleUnitEntity> Create(const Ref<data::VehicleMapItem>& item);
  void Remove(int64_t id);

  bool Contains(int64_t id) const { return _units.contains(id); }
  // Nothing for a view that is no vehicle's.
  Ref<VehicleUnitEntity> Get(const Ref<VehicleContainerView>& view) const;
  auto GetAll() const { return _units | std::views::values; }
  int ActiveCount() const;
  int InactiveCount() const { return int(_units.size()) - ActiveCount(); }
  // Nothing when all are on the roads.
  Ref<VehicleUnitEntity> RandomInactive() const;

  void SetVisible(bool visible);
  void SetPaused(bool paused) { _isPaused = paused; }

 private:
  void OnDispose() override;

  Ctx _ctx;
  tsl::ordered_map<int64_t, Ref<VehicleUnitEntity>> _units;
  std::unordered_map<const Object*, int64_t> _views;
  bool _isVisible = true, _isPaused = false;
};

}  // namespace town::population
