#pragma once

#include "game/data/loot/DeliveredLoot.h"
#include "game/data/loot/LootBundle.h"
#include "game/data/loot/LootExplanation.h"
#include "game/data/loot/RewardFxType.h"

namespace data {

// Loot as something to show and count. The maps have an entry for every kind, also for those of which there are none,
// always in the same order; after these come the currencies that the loot lists.
RewardMap ToRewardTypesDictionary(const LootBundle& loot);
RewardMap ToRewardTypesDictionary(const DeliveredLoot& loot);
RewardMap ToRewardTypesDictionary(const LootExplanation& loot);
RewardFxMap ToRewardFxTypesDictionary(const LootBundle& loot);

// Kinds that share an effect are summed. Throws as `ToRewardFxType` does.
RewardFxMap ToRewardFxTypesDictionary(const RewardMap& rewards);

// These throw `ArgumentError` for what has no counterpart: the currency `NONE`, and `ActionPointsBoost`.
RewardType ToRewardType(GameCurrencyType gameCurrencyType);
RewardFxType ToRewardFxType(GameCurrencyType gameCurrencyType);
RewardFxType ToRewardFxType(RewardType rewardType);

// "{Coins: 0, Experience: 7}"
std::string ToPrintableString(const RewardMap& rewards, bool includeEmptyRewards);

}  // namespace data
