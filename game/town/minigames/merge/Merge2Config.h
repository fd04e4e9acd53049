#pragma once

#include "game/town/rewards/RewardsConfig.h"

namespace town::minigames {

// What the town must load for the merge-two game.
struct Merge2Config final : Object {
  void Fields(engine::Fields& f) {
    f("SoundBanksKeys", SoundBanksKeys);
    f("RewardsConfig", RewardsConfig);
    f("RewardTypesPriority", RewardTypesPriority);
  }

  std::vector<std::string> SoundBanksKeys;
  // Of all that a quest brings, the game shows the first of these.
  Ref<town::RewardsConfig> RewardsConfig;
  std::vector<data::RewardType> RewardTypesPriority;
};

}  // namespace town::minigames
