#pragma once

#include "game/data/loot/RewardFxType.h"
#include "game/data/loot/RewardType.h"

// Between the kinds of reward and what flies for them.
namespace town::RewardFxUtils {

std::optional<data::RewardFxType> ToRewardFxType(data::RewardType type);
// `None` for what stands for several kinds, or for none.
data::RewardType ToRewardType(data::RewardFxType effect);
// Leaves out what there is nothing of, and with a warning what has no effect. Kinds that share one are summed.
data::RewardFxMap RewardToRewardFx(const data::RewardMap& rewards);

}  // namespace town::RewardFxUtils
