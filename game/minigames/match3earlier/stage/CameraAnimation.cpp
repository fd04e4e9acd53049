/*
 * Moves the slide above the camera, down to the board at the start if asked to, and up again when
 * `IsWinned` tells.
 */
#include "game/minigames/match3earlier/stage/CameraAnimation.h"

#include "engine/math/Ease.h"
#include "engine/tweens/TransformTweens.h"

namespace minigames::match3earlier {

CameraAnimation::CameraAnimation(Ctx ctx) : _ctx(std::move(ctx)) {
  constexpr float LeavingTime = 0.5f;
  if (_ctx.IsComing) {
    _ctx.Slide->SetLocalPosition(Above());
    MoveLocalTo(_ctx.Slide, Vec3(0), ArrivalTime)->SetEase(Ease::OutCubic);
  }
  AddTo(this, _ctx.Channels->IsWinned->Subscribe(
                  [this] { MoveLocalTo(_ctx.Slide, Above(), LeavingTime)->SetEase(Ease::InCubic); }));
}

Vec3 CameraAnimation::Above() const {
  constexpr float Least = 15;
  // Twice the half height is a whole picture: 19.2 for a half height of 9.6. For 6 it would be 12,
  // so 15 is taken.
  return {0, std::max(Least, 2 * _ctx.Camera->HalfHeight), 0};
}

}  // namespace minigames::match3earlier
