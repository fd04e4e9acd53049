#pragma once

#include "engine/data/Fields.h"

namespace data {

enum class GameCurrencyType : uint8_t { NONE, COINS, BIRDS, FISH };
BOOST_DESCRIBE_ENUM(GameCurrencyType, NONE, COINS, BIRDS, FISH)

// An amount of one currency: a price, a refund, a part of some loot.
struct GameCurrency {
  int Value = 0;
  GameCurrencyType Type = GameCurrencyType::NONE;

  void Fields(engine::Fields& f);
  bool operator==(const GameCurrency&) const = default;
};

// One entry for each currency with the sum of its amounts, in the order of their first appearance.
std::vector<GameCurrency> CombineCurrencies(std::span<const GameCurrency> lhs, std::span<const GameCurrency> rhs);

}  // namespace data
