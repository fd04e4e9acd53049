#pragma once

#include "game/api/rewards/RewardData.h"

namespace api::RewardParserUtils {

// How many capsules show it: one for each amount, for the cards, for all boosters together, and for each kind of chest.
int CapsuleCount(const RewardData& reward);

// As analytics tell of it: amounts by their names, and how many there are of each thing.
Json ToAnalyticsRewardDictionary(const RewardData& reward);

// Brings what is known of the player up to date after the backend has granted a reward. Nothing happens without one.
void SetDirtyByReward(const std::optional<RewardData>& reward);

}  // namespace api::RewardParserUtils
