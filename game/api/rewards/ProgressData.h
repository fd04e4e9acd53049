#pragma once

#include "game/api/rewards/RewardData.h"

namespace api {

// One of the player's levels with its rewards.
struct ProgressData {
  int Level = 0;
  float Progress = 0;       // towards it, from 0 to 1
  bool Blocked = false;     // it lies beyond the player's level
  bool IsMaxLevel = false;  // it only stands for the end of the list
  RewardData CommonRewards;
  RewardData GlintraRewards;  // for subscribers, in addition
};

}  // namespace api
