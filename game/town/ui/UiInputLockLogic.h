#pragma once

#include "engine/scene/SceneObject.h"
#include "game/town/input/BaseInputLockLogic.h"

namespace town {

// Keeps fingers off the town's interface while input is locked. It does so with a clear shield, so that the screens of
// the host and of the application, which lie above that, can still be used. The shield comes at once, or a second
// finger would take another step back; it goes at the end of a frame, and fingers that were down lose what they hold
// only then, as many a lock doesn't outlast its frame.
class UiInputLockLogic final : public BaseInputLockLogic {
 public:
  UiInputLockLogic(Ref<SceneObject> shield, const Observable<bool>& setInputLocked);

 private:
  void Lock() override;
  void Unlock() override { _isLocked = false; }
  void Apply();

  Ref<SceneObject> _shield;
  bool _isLocked = false;
  bool _hasTakenFingers = false;
};

}  // namespace town
