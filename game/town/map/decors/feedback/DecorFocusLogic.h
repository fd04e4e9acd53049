/*
 * Flies the camera to a point beside the target and then lets the decor there settle, so that the
 * bounce is seen on arrival.
 */
#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/town/camera/ICameraControl.h"
#include "game/town/map/decors/DecorsConfig.h"
#include "game/town/map/decors/units/DecorContainerView.h"

namespace town::map {

// Takes the camera to a decor that has been put down.
class DecorFocusLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<ICameraControl> CameraControl;
    DecorFocusConfig Config;
  };

  explicit DecorFocusLogic(Ctx ctx) : _ctx(std::move(ctx)) {}

  Task<> FocusPurchased(Ref<Transform> target, Vec3 offset) {
    auto& config = _ctx.Config;
    Vec3 point = target->Position() + offset + config.Offset;
    // A flight that answers false ends it here, without the bounce.
    if (!co_await _ctx.CameraControl->Fly({point, config.Distance, config.Duration})) co_return;
    // The target needn't carry a DecorContainerView; without one, the flight is all there is.
    if (auto decor = target->Owner().GetComponent<DecorContainerView>()) decor->Settle();
  }

 private:
  Ctx _ctx;
};

}  // namespace town::map
