/*
 * Flies the camera to where the vehicle stood when asked, then follows it as it drives on.
 */
#include "game/town/population/vehicles/VehicleFocusLogic.h"

namespace town::population {

Task<> VehicleFocusLogic::FocusPurchased(Ref<Transform> target) {
  auto& config = _ctx.Config;
  bool hasArrived = co_await _ctx.CameraControl->Fly(
      {.Position = target->Position(), .Distance = config.Distance, .Duration = config.TweenDuration});
  // The flight takes time, in which this logic may be disposed or the vehicle destroyed, so all is
  // checked anew before following.
  if (IsDisposed() || !hasArrived || !target) co_return;

  _ctx.CameraControl->SetFollowControl({
      .Target = target,
      .Distance = config.Distance,
      .Speed = config.FollowSpeed,
      .Duration = config.FollowDuration,
      .CompleteByTouch = true,
      .CompleteByDragBounds = true,
      .CompleteByZoomBounds = true,
      .OnComplete = OnBehalfOf(this, [this] { _ctx.CameraControl->SetNavigationControl(); }),
  });
}

}  // namespace town::population
