#pragma once

#include "engine/base/Log.h"
#include "game/data/loot/LootBundle.h"
#include "game/data/loot/RewardsExtensions.h"

namespace town::missions {

// A mission's loot as the merge game reads it: by the names of its kinds.
class PredictableQuestReward {
 public:
  explicit PredictableQuestReward(const data::LootBundle& loot) : _counts(data::ToRewardTypesDictionary(loot)) {}

  int GetCount(std::string_view type) const {
    for (auto [kind, count] : _counts) {
      if (NameOf(kind) == type) return count;
    }
    Log::Warning("PredictableQuestReward failed to get count for {}", type);
    return 0;
  }

 private:
  data::RewardMap _counts;
};

}  // namespace town::missions
