#pragma once

#include "game/data/loot/LootPieces.h"

namespace data {

// Amounts of all kinds side by side, as the screens that present rewards take them.
struct LootBundle {
  int Experience = 0;
  int GlintraPoints = 0;
  std::vector<GameCurrency> Currencies;
  ActionPointsLoot ActionPoints;
  std::vector<Match3ItemType> Match3Items;
  std::vector<ExternalLoot> ExternalLootPieces;
  std::vector<PromocodeLoot> Promocodes;
  std::vector<int64_t> ShopItemIds;
  int DailyStars = 0;

  void Fields(engine::Fields& f);
};

}  // namespace data
