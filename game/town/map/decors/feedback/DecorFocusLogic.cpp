/*
 * Moves the camera for a decor in two ways. RaiseAbove pans until the decor's ground clears a
 * given height on the screen. FocusPurchased strings flights together: to the look distance, on by
 * a slow drift, then to the configured distance, with the model settling after the first.
 */
#include "game/town/map/decors/feedback/DecorFocusLogic.h"

#include "engine/draw/Camera.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/town/camera/CameraExtensions.h"
#include "game/town/map/decors/units/DecorContainerView.h"

namespace town::map {

void DecorFocusLogic::RaiseAbove(float screenHeight, const DecorContainerView& decor) const {
  using CameraExtensions::GroundAt;
  auto& camera = *_ctx.Camera;
  // screenHeight is a height on the screen, not the screen's own. Corners above it don't count,
  // and if none is below, the camera stays put.
  Vec2 reach = decor.GroundSize() / 2.0f, lowest(0, screenHeight);
  for (Vec2 corner : {Vec2(1, 1), Vec2(1, -1), Vec2(-1, 1), Vec2(-1, -1)}) {
    Vec2 seen(camera.WorldToScreen(decor.GetTransform().Position() + Vec3(corner.x * reach.x, 0, corner.y * reach.y)));
    if (seen.y < lowest.y) lowest = seen;
  }
  if (lowest.y >= screenHeight) return;
  // With the lowest corner seen at 120 and a limit of 300, the camera moves by the ground between
  // the two, which brings the corner to 300.
  Vec3 shift = GroundAt(camera, lowest) - GroundAt(camera, {lowest.x, screenHeight});
  Vec3 lookedAt = GroundAt(camera, Vec2(camera.PixelSize()) / 2.0f);
  _ctx.CameraControl->SetTweenControl({
      .PositionTween = CameraTween<Vec3>{lookedAt + shift, Ease::InOutQuad, _ctx.Config.RaiseDuration},
      .OnComplete = [control = _ctx.CameraControl] { control->SetNavigationControl(); },
  });
}

void DecorFocusLogic::Settle(const DecorContainerView& decor) const {
  auto& model = decor.AssetRoot;
  // An earlier squash must not go on beside this one.
  KillTweens(model);
  model->SetLocalScale({1.1f, 0.8f, 1.1f});
  ScaleTo(model, 1, 0.35f)->SetEase(Ease::OutBack);
}

Task<> DecorFocusLogic::FocusPurchased(Ref<Transform> target, Vec3 offset) {
  auto& config = _ctx.Config;
  CameraFlight flight{.Position = target->Position() + offset + config.Offset,
                      .Distance = config.LookDistance,
                      .Duration = config.Duration,
                      .ThenNavigate = false};
  if (!co_await _ctx.CameraControl->Fly(flight)) co_return;
  if (auto decor = target->Owner().GetComponent<DecorContainerView>()) Settle(*decor);
  // Still on the move, so that it is a look and not a stop.
  constexpr float Drift = 0.95f;
  // A look distance of 20 drifts to 19.
  flight.Distance *= Drift;
  flight.Duration = config.LookDuration;
  if (!co_await _ctx.CameraControl->Fly(flight)) co_return;
  // What the building brings is shown meanwhile.
  _ctx.CameraControl->Fly({flight.Position, config.Distance, config.Duration});
}

}  // namespace town::map
