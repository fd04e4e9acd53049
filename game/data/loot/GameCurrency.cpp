/*
 * Maps one currency amount to JSON and merges two lists of amounts by currency.
 */
#include "game/data/loot/GameCurrency.h"

namespace data {

void GameCurrency::Fields(engine::Fields& f) {
  f("value", Value);
  f("type", Type, FieldOption::EnumByName);
}

std::vector<GameCurrency> CombineCurrencies(std::span<const GameCurrency> lhs, std::span<const GameCurrency> rhs) {
  std::vector<GameCurrency> sums;
  for (auto list : {lhs, rhs}) {
    for (auto& currency : list) {
      // Searching the sums also merges repeats within one list: COINS 1 and COINS 2 on the left
      // and COINS 4 on the right become COINS 7.
      auto sum = std::ranges::find(sums, currency.Type, &GameCurrency::Type);
      if (sum == sums.end()) {
        sums.push_back(currency);
      } else {
        sum->Value += currency.Value;
      }
    }
  }
  return sums;
}

}  // namespace data
