#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/town/camera/ICameraControl.h"
#include "game/town/map/decors/DecorsConfig.h"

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
    co_await _ctx.CameraControl->Fly({.Position = target->Position() + offset + _ctx.Config.Offset,
                                      .Distance = _ctx.Config.Distance,
                                      .Duration = _ctx.Config.Duration});
  }

 private:
  Ctx _ctx;
};

}  // namespace town::map
