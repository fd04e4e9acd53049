#pragma once

#include "game/data/loot/CompositeReward.h"

namespace data {

// The rewards of one level.
struct LevelProgress {
  int Level = 0;
  RewardWidthStatus CommonReward;
  RewardWidthStatus BonusGlintraReward;

  void Fields(engine::Fields& f);
};

// What the player's profile shows.
struct UserMenu {
  struct Levels {
    std::vector<LevelProgress> LevelUpInfos;

    void Fields(engine::Fields& f);
  };

  bool HasGlintra = false;
  std::string PublicName;
  std::string Email;
  Levels LevelUpInfos;

  void Fields(engine::Fields& f);
};

}  // namespace data
