/*
 * Flattens loot into one ordered map of names and amounts, leaving out what the loot doesn't hold.
 * Items, external pieces and promocodes are counted, while unlocks and currencies are expected
 * once each. The order of the blocks is the order of the entries.
 */
#include "game/analytics/counts/AnalyticsExtensions.h"

#include "engine/base/Enum.h"
#include "engine/base/Log.h"
#include "game/data/loot/CompositeReward.h"
#include "game/data/loot/LootExplanation.h"

namespace analytics {

Counts LootExplanationToAnalyticsDictionary(const data::LootExplanation& loot) {
  Counts counts;
  // An existing entry keeps its first amount and the repeat is logged: unlock ids {12, 12} give
  // "metaId=12" with 1 and one error.
  auto addOnce = [&](std::string key, int amount) {
    if (counts.emplace(key, amount).second) return;
    Log::Error("LootExplanationToAnalyticsDictionary() failed to add entry with key={}", key);
  };

  if (loot.ActionPoints.Points > 0) counts["ActionPoints"] = loot.ActionPoints.Points;
  if (loot.Experience > 0) counts["Experience"] = loot.Experience;
  // The flag decides, not the amount, so 0 points are still told if it is set.
  if (loot.HasPoints) counts["GlintraPoints"] = loot.GlintraPoints.Amount;
  for (auto item : loot.Match3Items) ++counts[std::string(NameOf(item))];
  for (auto& piece : loot.ExternalLootPieces) ++counts[piece.ExternalId];
  for (auto& code : loot.Promocodes) ++counts[std::string(NameOf(code.Service))];
  for (auto id : loot.UnlockMetaIds) addOnce(fmt::format("metaId={}", id), 1);
  for (auto& currency : loot.Currencies) {
    if (currency.Value != 0) addOnce(std::string(NameOf(currency.Type)), currency.Value);
  }
  return counts;
}

Counts ToAnalyticsDictionary(const data::CompositeReward& reward) {
  return LootExplanationToAnalyticsDictionary(reward.CommonReward.Reward);
}

}  // namespace analytics
