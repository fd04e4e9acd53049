#pragma once

#include "game/minigames/merge/quests/QuestData.h"
#include "game/town/missions/records/QuestLog.h"
#include "game/town/rewards/RewardsConfig.h"

namespace minigames::merge {

// The town's missions that the game can foresee. Of what one brings, its card shows the first kind of the priorities.
std::vector<QuestData> PredictableQuestsOf(const ::town::missions::QuestLog& log, const ::town::RewardsConfig& rewards,
                                           const std::vector<data::RewardType>& priorities);

}  // namespace minigames::merge
