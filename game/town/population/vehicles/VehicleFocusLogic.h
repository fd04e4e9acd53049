#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/town/camera/ICameraControl.h"
#include "game/town/population/vehicles/VehiclesConfig.h"

namespace town::population {

// Takes the camera to a bought vehicle, and lets it ride along until the player wants it back.
class VehicleFocusLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<ICameraControl> CameraControl;
    VehiclesFocusConfig Config;
  };

  explicit VehicleFocusLogic(Ctx ctx) : _ctx(std::move(ctx)) {}

  // Ends when the ride begins.
  Task<> FocusPurchased(Ref<Transform> target);

 private:
  Ctx _ctx;
};

}  // namespace town::population
