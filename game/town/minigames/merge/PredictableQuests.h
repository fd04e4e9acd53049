#pragma once

#include "game/minigames/merge/quests/QuestData.h"
#include "game/town/missions/records/QuestLog.h"
#include "game/town/rewards/RewardsConfig.h"

namespace town::minigames {

// The town's missions that the game can foresee. Of what one brings, its card shows the first kind of the priorities.
std::vector<::minigames::merge::QuestData> PredictableQuestsOf(const town::missions::QuestLog& log,
                                                               const RewardsConfig& rewards,
                                                               const std::vector<data::RewardType>& priorities);

}  // namespace town::minigames
