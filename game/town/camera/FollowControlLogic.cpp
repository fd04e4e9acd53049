/*
 * Each frame takes the camera's ground point and distance a share of the way to the target, then
 * has the shared transform place the camera. A lost or inactive target ends the chase, and so do
 * the timer, a touch or the bounds where the config asks for it. Every ending goes through
 * Complete, which reports at most once and not after disposal.
 */
#include "game/town/camera/FollowControlLogic.h"

#include "engine/frame/Clock.h"
#include "engine/scene/SceneObject.h"
#include "engine/streams/Timers.h"
#include "game/core/invoke/TryInvoke.h"

namespace town {

FollowControlLogic::FollowControlLogic(CameraRig rig, Config config)
    : _rig(std::move(rig)), _config(std::move(config)) {
  if (!_config.Target) throw NullReference("Target is null");
}

void FollowControlLogic::Start() {
  if (_config.Duration > 0) AddTo(this, Timer(_config.Duration).Subscribe([this] { Complete(); }));
  AddTo(this, EveryFrame().Subscribe([this] { Update(The<Clock>().DeltaTime()); }));
}

void FollowControlLogic::Update(float seconds) {
  if (!_config.Target || !_config.Target->Owner().IsActiveInScene()) return Complete();
  // At speed 3, a frame of 0.1 s covers 0.3 of the rest. One of 0.5 s is capped at 1, so that it
  // lands on the target instead of beyond it.
  float share = std::clamp(_config.Speed * seconds, 0.0f, 1.0f);
  bool isDue = _config.CompleteByTouch && _rig.Touches->IsTouched();
  // Both approaches run even if the end is already due, so the last frame still moves point and
  // distance.
  isDue |= ApproachDistance(share);
  isDue |= ApproachTarget(share);
  _rig.Transform->Update();
  if (isDue) Complete();
}

bool FollowControlLogic::ApproachDistance(float share) {
  float distance = std::lerp(_rig.Distance(), _config.Distance, share);
  bool isLimited = _config.LimitByZoomBounds || _config.CompleteByZoomBounds;
  _rig.Transform->Distance()->Set(isLimited ? _rig.ZoomBounds.ClampInner(distance) : distance);
  // Tests the distance before clamping, which could hide that the bounds were met.
  return _config.CompleteByZoomBounds && !_rig.ZoomBounds.IsInBounds(distance);
}

bool FollowControlLogic::ApproachTarget(float share) {
  // The camera looks at the ground below what flies.
  Vec3 position = glm::mix(_rig.Transform->Position()->Value(), _config.Target->Position() * Vec3(1, 0, 1), share);
  Vec2 focus(position.x, position.z);
  // Must be asked before the clamp below changes the focus.
  bool isInBounds = _rig.DragBounds.IsInBounds(focus);
  if (_config.LimitByDragBounds || _config.CompleteByDragBounds) focus = _rig.DragBounds.Clamp(focus);
  _rig.Transform->Position()->Set({focus.x, position.y, focus.y});
  return _config.CompleteByDragBounds && !isInBounds;
}

void FollowControlLogic::Complete() {
  if (!IsDisposed() && !std::exchange(_isOver, true)) TryInvoke(_config.OnComplete);
}

}  // namespace town
