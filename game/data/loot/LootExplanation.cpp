/*
 * Maps the loot shown to the player to JSON, adds two such loots and answers what one holds. The
 * queries rest on ToRewardTypesDictionary, which does the counting; ToDictionary then drops the
 * empty kinds, and FirstReward takes the front of what is left.
 */
#include "game/data/loot/LootExplanation.h"

#include "game/data/loot/LootLists.h"
#include "game/data/loot/RewardsExtensions.h"

namespace data {

void LootExplanation::Fields(engine::Fields& f) {
  f("experience", Experience);
  f("glintraPoints", GlintraPoints, FieldOption::NullIsMissing);
  f("hasPoints", HasPoints);
  f("currencies", Currencies);
  f("actionPoints", ActionPoints);
  f("unlockMetaIds", UnlockMetaIds);
  f("match3Items", Match3Items, FieldOption::EnumByName);
  f("externalLootPieces", ExternalLootPieces);
  f("promocodes", Promocodes);
}

// A kind without an entry counts as 0, since the subscript adds a zero to the temporary map.
int LootExplanation::GetCount(RewardType type) const { return ToRewardTypesDictionary(*this)[type]; }

RewardMap LootExplanation::ToDictionary() const {
  RewardMap all = ToRewardTypesDictionary(*this), held;
  // Walking the enumeration sets the order: Coins (2) come before Experience (4), though the
  // counted map has Experience first.
  for (auto& member : EnumMembers<RewardType>()) {
    auto type = RewardType(member.Value);
    if (all[type] > 0) held[type] = all[type];
  }
  return held;
}

RewardAmount LootExplanation::FirstReward() const {
  RewardMap held = ToDictionary();
  // An empty map has no front, so the default amount stands in: Coins with a count of 0, which
  // tests false.
  return held.empty() ? RewardAmount() : RewardAmount{held.front().first, held.front().second};
}

LootExplanation operator+(const LootExplanation& lhs, const LootExplanation& rhs) {
  return {
      .Experience = lhs.Experience + rhs.Experience,
      .GlintraPoints = {.Amount = lhs.GlintraPoints.Amount + rhs.GlintraPoints.Amount},
      .HasPoints = lhs.HasPoints || rhs.HasPoints,
      .Currencies = CombineCurrencies(lhs.Currencies, rhs.Currencies),
      .ActionPoints = {lhs.ActionPoints.Points + rhs.ActionPoints.Points},
      .UnlockMetaIds = United(lhs.UnlockMetaIds, rhs.UnlockMetaIds),
      .Match3Items = Joined(lhs.Match3Items, rhs.Match3Items),
      .ExternalLootPieces = Joined(lhs.ExternalLootPieces, rhs.ExternalLootPieces),
      .Promocodes = Joined(lhs.Promocodes, rhs.Promocodes),
  };
}

}  // namespace data
