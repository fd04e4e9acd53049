#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/town/camera/ICameraControl.h"
#include "game/town/map/decors/DecorsConfig.h"
#include "game/town/map/decors/units/DecorContainerView.h"

namespace town::map {

// Takes the camera close to a decor that has been put down, gives the player time to look at it, and steps back.
class DecorFocusLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<ICameraControl> CameraControl;
    DecorFocusConfig Config;
  };

  explicit DecorFocusLogic(Ctx ctx) : _ctx(std::move(ctx)) {}

  Task<> FocusPurchased(Ref<Transform> target, Vec3 offset) {
    auto& config = _ctx.Config;
    CameraFlight flight{.Position = target->Position() + offset + config.Offset,
                        .Distance = config.LookDistance,
                        .Duration = config.Duration,
                        .ThenNavigate = false};
    if (!co_await _ctx.CameraControl->Fly(flight)) co_return;
    if (auto decor = target->Owner().GetComponent<DecorContainerView>()) decor->Settle();
    // Still on the move, so that it is a look and not a stop.
    constexpr float Drift = 0.95f;
    flight.Distance *= Drift;
    flight.Duration = config.LookDuration;
    if (!co_await _ctx.CameraControl->Fly(flight)) co_return;
    // What the building brings is shown meanwhile.
    _ctx.CameraControl->Fly({flight.Position, config.Distance, config.Duration});
  }

 private:
  Ctx _ctx;
};

}  // namespace town::map
