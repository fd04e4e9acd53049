#pragma once

#include "game/data/loot/LootBundle.h"

namespace data {

// What a level of a district's construction may give.
struct PossibleReward {
  int Experience = 0;
  std::string GlintraPointsAmountId;
  int ActionPoints = 0;
  std::vector<Match3ItemType> Match3Items;
  std::vector<std::string> ExternalLoot;
  std::vector<int> Promocodes;
  std::vector<std::string> Collectibles;
  std::vector<GameCurrency> Currencies;
  std::vector<int64_t> ShopItemIds;
  std::optional<int> Stars;

  void Fields(engine::Fields& f);

  // Without Glintra points and collectibles. Whose the promo codes are isn't known yet.
  LootBundle ToLootBundle() const;
};

}  // namespace data
