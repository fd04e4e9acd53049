/*
 * Carries out camera flights and the following of a target, and keeps the navigation informed of
 * each new position. A flight goes from Idle through Setup, where steps are collected in a paused
 * sequence, to Playing, and `Complete` brings it back to Idle, whether it has ended or was cut
 * short by a touch. Steps added outside Setup are dropped. Following has no part in these states
 * and runs in `OnUpdate` as long as there is a target.
 */
#include "game/legacy/camera/CameraControl.h"

#include "engine/draw/Camera.h"
#include "engine/frame/Clock.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/legacy/camera/CameraNavigation.h"
#include "game/legacy/camera/ITouchInput.h"
#include "game/legacy/camera/LockFilterManager.h"

namespace legacy {

COMPONENT(CameraControl)

void CameraControl::Fields(engine::Fields& f) {
  f("Camera", _camera);
  f("Navigation", _navigation);
  f("CameraInput", _cameraInput);
}

void CameraControl::OnEnable() {
  AddUntilDisabled(_cameraInput->PointerDown().Subscribe([this] { Interrupt(); }));
}

void CameraControl::SetupTween(float delay) {
  _status = Status::Setup;
  _sequence = New<Sequence>();
  // Paused, so that nothing moves before `RunTween` has set the locks.
  _sequence->SetDelay(delay)->Pause();
  _canInterruptTween = false;
  _navigationLock = _sceneClicksLock = Lock::DontLock;
}

// Each step starts at 0, so a move of 2 seconds and a zoom of 1 second begin together and the
// flight lasts 2.
void CameraControl::Insert(const Ref<Tween>& tween) { _sequence->Insert(0, tween); }

void CameraControl::AddMoveTween(Vec3 position, float distance, float time, const Easing& ease) {
  if (_status != Status::Setup) return;
  // The direction is read now, so the goal is only right if the camera isn't turned before the
  // flight ends.
  Insert(MoveTo(this, position - GetTransform().Forward() * distance, time)->SetEase(ease));
}

void CameraControl::AddMoveTween(Vec3 fromPosition, Vec3 toPosition, float distance, float time, const Easing& ease) {
  SetPosition(fromPosition);
  AddMoveTween(toPosition, distance, time, ease);
}

void CameraControl::AddClipTween(float nearClip, float farClip, float time, const Easing& ease) {
  if (_status != Status::Setup) return;
  Insert(Tween::To(_camera, &Camera::NearClip, nearClip, time)->SetEase(ease));
  Insert(Tween::To(_camera, &Camera::FarClip, farClip, time)->SetEase(ease));
}

void CameraControl::AddFovTween(float fov, float time, const Easing& ease) {
  if (_status == Status::Setup) Insert(Tween::To(_camera, &Camera::FieldOfView, fov, time)->SetEase(ease));
}

void CameraControl::AddShakeTween(Vec3 amp, float time, int vibrato) {
  if (_status == Status::Setup) Insert(ShakePosition(this, time, {.Strength = amp, .Vibrato = vibrato}));
}

void CameraControl::RunTween(bool canInterruptByTouch, Lock navigationLock, Lock sceneClicksLock,
                             std::function<void()> onComplete) {
  // Without a `SetupTween` before it nothing is played or locked, and `onComplete` isn't called
  // either.
  if (_status != Status::Setup) return;
  _canInterruptTween = canInterruptByTouch;
  _navigationLock = navigationLock;
  _sceneClicksLock = sceneClicksLock;
  if (navigationLock != Lock::DontLock) SetNavigationLock(true);
  if (sceneClicksLock != Lock::DontLock) SetSceneClicksLock(true);
  _status = Status::Playing;
  // The tweens move the transform without going through `SetPosition`, so the navigation has to be
  // updated here.
  _sequence->OnUpdate(this, [this] { _navigation->UpdateAll(); })
      ->OnComplete(this,
                   [this, onComplete = std::move(onComplete)] {
                     // Comes before the callback, which thus finds the status Idle and can set up
                     // the next flight.
                     Complete();
                     TryInvoke(onComplete);
                   })
      ->Play();
}

void CameraControl::Complete() {
  _status = Status::Idle;
  _navigation->ResetValues();
  if (_navigationLock != Lock::LockAndHold) SetNavigationLock(false);
  if (_sceneClicksLock != Lock::LockAndHold) SetSceneClicksLock(false);
}

void CameraControl::Interrupt() {
  // Following and flying have their own permissions, so a touch may end one and leave the other.
  if (_canInterruptFollow) StopFollow();
  if (!_canInterruptTween || _status != Status::Playing) return;
  Log::Info("Interrupt");
  Cancel(std::exchange(_sequence, {}));
  // Called directly, so that the locks are lifted although the caller's `onComplete` is left out.
  Complete();
}

void CameraControl::SetPosition(Vec3 position) {
  GetTransform().SetPosition(position);
  _navigation->UpdateAll();
}

void CameraControl::SetNavigationLock(bool isLocked) { _navigation->SetLockInput(isLocked); }

void CameraControl::SetSceneClicksLock(bool isLocked) {
  if (_lockFilterManager) isLocked ? _lockFilterManager->Lock() : _lockFilterManager->Unlock();
}

void CameraControl::SetFullLock(bool isLocked) {
  SetNavigationLock(isLocked);
  SetSceneClicksLock(isLocked);
}

void CameraControl::StartFollow(Ref<Transform> target, float distance, float speed, bool canInterrupt) {
  // Goes by the permissions of what was running before, as the new one is stored only below.
  Interrupt();
  _followTarget = std::move(target);
  _followDistance = distance;
  _followSpeed = speed;
  _canInterruptFollow = canInterrupt;
}

void CameraControl::StopFollow() { _followTarget = nullptr; }

Observable<> CameraControl::DragEnded() const { return _navigation->DragEnded(); }
Observable<> CameraControl::ZoomUpdated() const { return _navigation->ZoomUpdated(); }

void CameraControl::OnUpdate() {
  if (!_followTarget) return;
  Vec3 look = GetTransform().Forward() * _followDistance, seen = GetTransform().Position() + look;
  // At a speed of 2, a frame of 0.1 seconds closes 0.2 of the gap, so 50 units shrink to 40. The
  // upper limit keeps a long frame from overshooting the target.
  float share = std::clamp(_followSpeed * The<Clock>().DeltaTime(), 0.0f, 1.0f);
  // The point in view is what approaches the target. Taking `look` off again gives the camera's
  // own place, so it settles at `_followDistance` from the target.
  SetPosition(Mix(seen, _followTarget->Position(), share) - look);
}

}  // namespace legacy
