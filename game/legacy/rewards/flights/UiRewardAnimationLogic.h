#pragma once

#include "engine/streams/Command.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/rewards/flights/RewardVfxSpawnParams.h"

namespace engine {
class Camera;
}

namespace legacy {

// Lets the rewards that a menu shows fly to their counters from the middle of the screen, one kind after the other.
class UiRewardAnimationLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<Command<RewardVfxSpawnParams>> PlayVfx;
    Observable<RewardCounts> ShowRewards;
    Ref<Camera> MainCamera;
  };

  explicit UiRewardAnimationLogic(Ctx ctx);

 private:
  Task<> Show(RewardCounts rewards);

  Ctx _ctx;
};

}  // namespace legacy
