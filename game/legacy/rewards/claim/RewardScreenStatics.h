#pragma once

#include "engine/base/Runtime.h"
#include "engine/base/WeakRef.h"
#include "engine/tasks/Task.h"
#include "game/api/rewards/RewardData.h"

namespace api {
class UserProgress;
}

namespace legacy {

// What the player claims next. Whoever has something for them puts it here, and asks for the state that leads from the
// menu on the screen to the claim:
//
//     The<RewardScreenStatics>().CommonReward = reward;
//     LockResourcesCount();
//     StateMachine::ChangeState("main_to_claim");
struct RewardScreenStatics final : Module {
  // For everybody, and what subscribers get on top of it. The screen takes them when it comes.
  std::optional<api::RewardData> CommonReward, GlintraReward;
  // What the player had before: the counters roll on from there.
  int LockedCoins = 0, LockedEnergy = 0, LockedGlintra = 0;
  // Called once, when all has arrived.
  std::function<void()> OnComplete;

  // Of the town that was built last; experience counts on there.
  WeakRef<api::UserProgress> UserProgress;
};

// Remembers what the player has, as far as the game knows it.
Task<> LockResourcesCount();
// What they had before this reward, when the backend has granted that already.
void LockResourcesWithout(const api::RewardData& reward);
// The same for coins and energy as the backend has them now, unless that takes too long.
Task<> UpdateCounters();

}  // namespace legacy
