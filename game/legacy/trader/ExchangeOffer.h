#pragma once

#include "game/api/rewards/RewardData.h"

namespace legacy {

// What the trader gives for what. Amounts go by the names of their currencies, such as "coins".
struct ExchangeOffer {
  // For a price in another currency there is none.
  std::optional<int> PriceInCoins() const {
    auto coins = ExchangeRequirements.find("coins");
    return coins == ExchangeRequirements.end() ? std::nullopt : std::optional(coins->second);
  }

  std::string Id;
  api::RewardData ExchangeReward;
  std::map<std::string, int> ExchangeRequirements;
};

}  // namespace legacy
