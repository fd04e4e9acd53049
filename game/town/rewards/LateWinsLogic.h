#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/rewards/RewardEvents.h"

namespace town {

// Hands over in the town what a win in a minigame has paid, when the game's own screen couldn't tell it: the answer
// came too late, or the game had to begin anew.
class LateWinsLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<Command<RewardObtainConfig>> OpenRewardObtain;
    Ref<ReadOnlyProperty<bool>> IsMainScreenIdle;
  };

  explicit LateWinsLogic(Ctx ctx);

 private:
  Task<> HandOver();

  Ctx _ctx;
};

}  // namespace town
