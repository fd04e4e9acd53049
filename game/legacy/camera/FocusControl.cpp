/*
 * Sends the main camera on flights to spots, characters or moving targets, all through the same
 * uninterruptible tween. The camera's control is looked up when needed and remembered weakly, so a
 * new camera is found once the old one is gone. If there is none, a request does nothing and its
 * callback doesn't run.
 */
#include "game/legacy/camera/FocusControl.h"

#include "engine/draw/Camera.h"
#include "engine/streams/Timers.h"

namespace legacy {

namespace {

void Fly(CameraControl& control, Vec3 position, float distance, float time, CameraControl::Lock lock,
         std::function<void()> onComplete) {
  control.SetupTween(0);
  control.AddMoveTween(position, distance, time);
  control.RunTween(false, lock, lock, std::move(onComplete));
}

}  // namespace

Ref<CameraControl> FocusControl::GetCameraControl() {
  if (auto control = _cameraControl.Lock()) return control;
  auto camera = Camera::Main();
  auto control = camera ? camera->Owner().GetComponent<CameraControl>() : nullptr;
  _cameraControl = control;
  return control;
}

void FocusControl::FocusOnSpot(const Ref<Component>& spot, float distance, float time, Vec3 offset,
                               std::function<void()> onComplete) {
  // The middle of what stands there, as the camera sees it.
  constexpr Vec3 Behind(-6, 0, -6);
  if (auto control = GetCameraControl())
    Fly(*control, spot->GetTransform().Position() + Behind + offset, distance, time,
        CameraControl::Lock::LockWhilePlaying, std::move(onComplete));
}

void FocusControl::FocusOnCharacter(Vec3 position, std::function<void()> onComplete) {
  FlyToCharacter(position, CameraControl::Lock::LockWhilePlaying, std::move(onComplete));
}

void FocusControl::FocusOnCharacterAndLock(Vec3 position) {
  FlyToCharacter(position, CameraControl::Lock::LockAndHold, {});
}

void FocusControl::FlyToCharacter(Vec3 position, CameraControl::Lock lock, std::function<void()> onComplete) {
  // With the flag off, the request is dropped just as if there were no camera.
  auto control = FocusOnCharacters ? GetCameraControl() : nullptr;
  if (!control) return;
  // The flag is cleared on arrival and not at the start, and before the callback, which may
  // therefore set it again for the next flight.
  Fly(*control, position + Vec3(-1, 0, -1), 300, 0.5f, lock, [this, onComplete = std::move(onComplete)] {
    FocusOnCharacters = false;
    TryInvoke(onComplete);
  });
}

void FocusControl::FocusAndFollow(const Ref<Transform>& target, const Chase& chase, std::function<void()> onComplete) {
  auto control = GetCameraControl();
  if (!control) return;
  // An earlier chase has to end first, or it would go on pulling the camera during the new flight.
  control->StopFollow();
  Fly(*control, target->Position(), chase.MoveDistance, chase.MoveTime, CameraControl::Lock::LockWhilePlaying,
      std::move(onComplete));
  control->StartFollow(target, chase.FollowDistance, chase.FollowSpeed, true);
  // The time counts from this call, not from the arrival: with 3 seconds and a flight of 0.5, 2.5
  // remain for following. The weak reference lets the camera go before the timer ends.
  _followTimeout->Set(Timer(chase.FollowTime).Subscribe([control = WeakRef(control)] {
    if (control) control->StopFollow();
  }));
}

}  // namespace legacy
