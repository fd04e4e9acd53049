#pragma once

#include "engine/math/Easing.h"
#include "engine/scene/Component.h"
#include "engine/streams/Subject.h"

namespace engine {
class Camera;
class Sequence;
}  // namespace engine

namespace legacy {

class CameraNavigation;
class ITouchInput;
class LockFilterManager;

// Moves the region map's camera for features. A flight is told in steps, which all begin together:
//
//     control->SetupTween(0);
//     control->AddMoveTween(harbour, 400, 2);
//     control->RunTween(false, Lock::LockWhilePlaying, Lock::LockWhilePlaying, OnBehalfOf(this, [this] { Land(); }));
//
// It can also follow something that moves. `FocusControl` has the usual flights.
class CameraControl final : public Component {
 public:
  // Whether a flight keeps the player off, and for how long. `LockAndHold` lasts until somebody unlocks.
  enum class Lock { DontLock, LockWhilePlaying, LockAndHold };

  // Without it, taps on the scene can't be locked.
  void Init(Ref<LockFilterManager> lockFilterManager) { _lockFilterManager = std::move(lockFilterManager); }

  void SetupTween(float delay);
  // To where the camera sees the position in the middle of the picture, at that distance.
  void AddMoveTween(Vec3 position, float distance, float time, const Easing& ease = Ease::InOutQuad);
  // The same from another place, where the camera is put at once.
  void AddMoveTween(Vec3 fromPosition, Vec3 toPosition, float distance, float time,
                    const Easing& ease = Ease::InOutQuad);
  void AddClipTween(float nearClip, float farClip, float time, const Easing& ease = Ease::InOutQuad);
  void AddFovTween(float fov, float time, const Easing& ease = Ease::InOutQuad);
  // So far to each side, so many times a second.
  void AddShakeTween(Vec3 amp, float time, int vibrato);
  // A flight that a touch has cut short doesn't complete. The end of any flight unlocks what it doesn't hold, also
  // where it hasn't locked it itself.
  void RunTween(bool canInterruptByTouch, Lock navigationLock, Lock sceneClicksLock,
                std::function<void()> onComplete = {});

  // Puts the camera itself there.
  void SetPosition(Vec3 position);

  void SetNavigationLock(bool isLocked);
  void SetSceneClicksLock(bool isLocked);
  void SetFullLock(bool isLocked);

  // Closes that share of the gap in a second, until it is stopped.
  void StartFollow(Ref<Transform> target, float distance, float speed, bool canInterrupt);
  void StopFollow();

  Observable<> DragEnded() const;
  Observable<> ZoomUpdated() const;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnUpdate() override;

 private:
  enum class Status : uint8_t { Idle, Setup, Playing };

  void Insert(const Ref<Tween>& tween);
  void Complete();
  void Interrupt();

  Ref<Camera> _camera;
  Ref<CameraNavigation> _navigation;
  Ref<ITouchInput> _cameraInput;
  Ref<LockFilterManager> _lockFilterManager;

  Status _status = Status::Idle;
  Ref<Sequence> _sequence;
  bool _canInterruptTween = false;
  Lock _navigationLock = Lock::DontLock, _sceneClicksLock = Lock::DontLock;

  Ref<Transform> _followTarget;
  float _followDistance = 0, _followSpeed = 0;
  bool _canInterruptFollow = false;
};

}  // namespace legacy
