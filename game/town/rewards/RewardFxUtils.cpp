/*
 * Translates between kinds of reward and their flying effects. Several kinds can share an effect,
 * so the way back is a search and not a plain inverse.
 */
#include "game/town/rewards/RewardFxUtils.h"

#include "engine/base/Log.h"
#include "game/data/loot/RewardsExtensions.h"

namespace town::RewardFxUtils {

using data::RewardFxType;
using data::RewardType;

std::optional<RewardFxType> ToRewardFxType(RewardType type) {
  // Has to come before the general conversion, as these two kinds have no effect.
  if (type == RewardType::None || type == RewardType::ActionPointsBoost) return std::nullopt;
  return data::ToRewardFxType(type);
}

RewardType ToRewardType(RewardFxType effect) {
  if (effect == RewardFxType::Promocode) return RewardType::None;
  // The first kind in the order of the enum wins where several share an effect.
  for (auto& member : EnumMembers<RewardType>()) {
    if (RewardFxUtils::ToRewardFxType(RewardType(member.Value)) == effect) return RewardType(member.Value);
  }
  return RewardType::None;
}

data::RewardFxMap RewardToRewardFx(const data::RewardMap& rewards) {
  data::RewardFxMap effects;
  for (auto [type, count] : rewards) {
    auto effect = RewardFxUtils::ToRewardFxType(type);
    // The warning comes even for a count of 0.
    if (!effect) Log::Warning("Unsupported reward type {}", NameOf(type));
    if (effect && count > 0) effects[*effect] += count;
  }
  return effects;
}

}  // namespace town::RewardFxUtils
