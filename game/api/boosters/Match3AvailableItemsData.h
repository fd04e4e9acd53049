#pragma once

#include "game/api/rewards/RewardPieces.h"
#include "game/data/minigames/Match3BoosterType.h"

namespace api {

using BoosterCounts = std::map<data::Match3BoosterType, int>;

// How many boosters of each type the player has. What isn't listed is none.
struct Match3AvailableItemsData {
  void Fields(engine::Fields& f);

  // What a reward brings of each. A thing that is no booster of the game is passed over.
  static BoosterCounts ConvertToMatch3Boosters(const std::vector<Match3ItemData>& items);

  BoosterCounts AvailableItems;
};

}  // namespace api
