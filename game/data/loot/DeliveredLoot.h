#pragma once

#include "game/data/loot/LootPieces.h"

namespace data {

// Loot that the backend has just granted.
struct DeliveredLoot {
  int Experience = 0;
  int GlintraPoints = 0;
  ActionPointsLoot ActionPoints;
  std::vector<Match3Item> Match3Items;
  std::vector<ExternalLoot> ExternalLootPieces;
  std::vector<PromocodeLoot> Promocodes;
  std::vector<GameCurrency> Currencies;
  std::vector<int64_t> ShopItemIds;

  void Fields(engine::Fields& f);
};

DeliveredLoot operator+(const DeliveredLoot& lhs, const DeliveredLoot& rhs);

// What a new level brings to everyone, and what it adds for subscribers.
struct CompositeDeliveredLoot {
  DeliveredLoot CommonPart;
  DeliveredLoot BonusGlintraPart;

  void Fields(engine::Fields& f);
};

}  // namespace data
