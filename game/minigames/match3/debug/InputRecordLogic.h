#pragma once

#include "engine/math/Vector.h"
#include "engine/tasks/Task.h"
#include "game/core/debug/DebugPanelWrapper.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3/debug/AutoPlayData.h"
#include "game/minigames/match3/input/Gesture.h"
#include "game/minigames/match3/input/UserInputFeature.h"

namespace match3 {

// Writes down the player's gestures, and plays a record of them back.
class InputRecordLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<UserInputFeature> Input;
    int LevelNumber = 0;
    int Seed = 0;
  };

  explicit InputRecordLogic(Ctx ctx);

  void SetRecording(bool isOn);
  void Save() const;
  // Each gesture is followed by the pause that went before it.
  Task<> Perform(AutoPlayData record);

 private:
  void Record(ActionType action, Vec2 position);

  Ctx _ctx;
  Ref<DebugPanelWrapper> _debugger = AddTo(this, New<DebugPanelWrapper>());
  AutoPlayData _data;
  bool _isRecord = false;
  double _lastActionTime = 0;
};

}  // namespace match3
