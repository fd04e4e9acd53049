#pragma once

#include "game/api/rewards/RewardData.h"

namespace legacy {

// What mining changes of the player's: either how much comes to it, or all that they have.
struct MiningReward {
  MiningReward() = default;
  MiningReward(int experience, int coins) : Experience(experience), Coins(coins) {}
  explicit MiningReward(const api::RewardData& reward) : MiningReward(reward.Experience, reward.Resources) {}

  friend MiningReward operator+(MiningReward lhs, MiningReward rhs) {
    return {lhs.Experience + rhs.Experience, lhs.Coins + rhs.Coins};
  }

  int Experience = 0;
  int Coins = 0;
};

// What buildings of one kind have to give.
struct MiningData {
  void Fields(engine::Fields& f);

  // By which it is claimed.
  int64_t Id = 0;
  // Of the buildings' description.
  int64_t MetaId = 0;
  api::RewardData Reward;
};

}  // namespace legacy
