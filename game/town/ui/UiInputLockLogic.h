#pragma once

#include "engine/scene/SceneObject.h"
#include "game/town/input/BaseInputLockLogic.h"

namespace town {

// Keeps fingers off the town's interface while input is locked, from the end of the frame on. It does so with a clear
// shield, so that the screens of the host and of the application, which lie above that, can still be used.
class UiInputLockLogic final : public BaseInputLockLogic {
 public:
  UiInputLockLogic(Ref<SceneObject> shield, const Observable<bool>& setInputLocked);

 private:
  void Lock() override { _isLocked = true; }
  void Unlock() override { _isLocked = false; }
  void Apply();

  Ref<SceneObject> _shield;
  bool _isLocked = false;
};

}  // namespace town
