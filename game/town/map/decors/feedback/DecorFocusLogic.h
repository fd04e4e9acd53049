#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/town/camera/ICameraControl.h"
#include "game/town/map/decors/DecorsConfig.h"

namespace town::map {

// Takes the camera to a decor that has been put down, and gives the player time to look at it.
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
    bool hasArrived = co_await _ctx.CameraControl->Fly(
        {.Position = point, .Distance = config.Distance, .Duration = config.Duration, .ThenNavigate = false});
    if (!hasArrived) co_return;
    co_await _ctx.CameraControl->Fly(
        {.Position = point, .Distance = config.LookDistance, .Duration = config.LookDuration, .Ease = Ease::OutSine});
  }

 private:
  Ctx _ctx;
};

}  // namespace town::map
