#pragma once

#include "game/data/loot/LootPieces.h"
#include "game/data/loot/RewardType.h"

namespace data {

// So many of one kind. False when there are none.
struct RewardAmount {
  RewardType Type = RewardType::Coins;
  int Count = 0;

  explicit operator bool() const { return Count > 0; }
};

// Loot as the player is shown it, before or when it is granted.
struct LootExplanation {
  int Experience = 0;
  data::GlintraPoints GlintraPoints;
  bool HasPoints = false;  // whether analytics tell of the Glintra points
  std::vector<GameCurrency> Currencies;
  ActionPointsLoot ActionPoints;
  std::vector<int64_t> UnlockMetaIds;
  std::vector<Match3ItemType> Match3Items;
  std::vector<ExternalLoot> ExternalLootPieces;
  std::vector<PromocodeLoot> Promocodes;

  void Fields(engine::Fields& f);

  int GetCount(RewardType type) const;
  // The kinds of which it holds any, in the order of the enumeration.
  RewardMap ToDictionary() const;
  RewardAmount FirstReward() const;
};

// The sum belongs to no campaign or country.
LootExplanation operator+(const LootExplanation& lhs, const LootExplanation& rhs);

}  // namespace data
