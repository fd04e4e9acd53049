#pragma once

#include "engine/base/Runtime.h"
#include "engine/base/WeakRef.h"
#include "engine/streams/SerialDisposable.h"
#include "game/legacy/camera/CameraControl.h"

namespace legacy {

// The usual flights of the region map's camera: `The<FocusControl>().FocusOnSpot(spot, 500, 0.5f)`. They keep the
// player off until they are over, and do nothing while there is no map.
class FocusControl final : public Module {
 public:
  // The functions for characters only act while this is on.
  bool FocusOnCharacters = false;

  // That of the main camera.
  Ref<CameraControl> GetCameraControl();
  void Reset() { FocusOnCharacters = false; }

  void FocusOnSpot(const Ref<Component>& spot, float distance, float time, Vec3 offset = {0, 0, 0},
                   std::function<void()> onComplete = {});
  void FocusOnCharacter(Vec3 position, std::function<void()> onComplete = {});
  // Holds the lock at the end.
  void FocusOnCharacterAndLock(Vec3 position);

  struct Chase {
    float MoveDistance = 0, MoveTime = 0;
    float FollowDistance = 0, FollowSpeed = 0, FollowTime = 0;
  };
  // Goes to something that moves, and then with it for a while. `onComplete` comes in between.
  void FocusAndFollow(const Ref<Transform>& target, const Chase& chase, std::function<void()> onComplete = {});

 private:
  void FlyToCharacter(Vec3 position, CameraControl::Lock lock, std::function<void()> onComplete);

  WeakRef<CameraControl> _cameraControl;
  Ref<SerialDisposable> _followTimeout = New<SerialDisposable>();
};

}  // namespace legacy
