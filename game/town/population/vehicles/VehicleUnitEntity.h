#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/data/map/MapItem.h"
#include "game/town/population/roads/SpawnPointView.h"
#include "game/town/population/vehicles/VehicleContainerView.h"
#include "game/town/population/vehicles/VehiclesConfig.h"

namespace town::population {

// One of the player's vehicles. It is active while it is on a lane, and waits out of sight when it is on none.
class VehicleUnitEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<data::VehicleMapItem> MapItem;
    Ref<VehicleContainerView> View;
    VehiclesMovementConfig MovementConfig;
    VehiclesRigConfig RigConfig;
  };

  explicit VehicleUnitEntity(Ctx ctx);

  const Ref<VehicleContainerView>& View() const { return _ctx.View; }
  const Ref<data::VehicleMapItem>& MapItem() const { return _ctx.MapItem; }
  const Ref<ISplinePath>& CurrentPath() const { return _path; }
  bool IsActive() const { return bool(_path); }

  // Throws for a point without a lane.
  void Spawn(const SpawnPointConfig& point);
  void Release();
  void SetVisible(bool visible);
  // Drives on, into the next lane if need be. Where there is none it is released.
  void Update(float seconds);

 private:
  void OnDispose() override { Release(); }

  void Move(float seconds);
  void Place();
  void SteerWheels(float seconds);
  void Show();

  Ctx _ctx;
  Ref<ISplinePath> _path;
  float _pathPosition = 0;
  float _speedChangePhase;
  int _frame = 0;
  bool _isVisible = true;
};

}  // namespace town::population
