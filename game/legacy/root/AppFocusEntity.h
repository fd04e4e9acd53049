#pragma once

#include "engine/streams/Command.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/root/GameLoopEntity.h"

namespace legacy {

// Lets the player find the town as it should be after they were away: with fresh numbers, or loaded anew.
class AppFocusEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<Command<>> Reload;
    std::function<GameLoopState()> GetGameLoopState;
    // In seconds: from when on more than the partners' levels may have changed, and from when on everything.
    float FullUpdateTime = 0, SleepTime = 0;
  };

  explicit AppFocusEntity(Ctx ctx);

 private:
  void OnApplicationPause(bool isPaused);

  Ctx _ctx;
  double _pausedTime = 0;
};

}  // namespace legacy
