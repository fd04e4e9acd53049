#pragma once

#include "engine/base/Failure.h"
#include "engine/random/Random.h"

namespace core {

// Draws one of several values, each as often as its weight says. Made from a map or a list of pairs.
template <class T>
class WeightedRandom {
 public:
  template <class Table = std::vector<std::pair<T, float>>>
  explicit WeightedRandom(const Table& weightTable) : _weightTable(weightTable.begin(), weightTable.end()) {
    std::ranges::sort(_weightTable, {}, &std::pair<T, float>::second);
    // Added up in the order in which `Next` does, or rounding could leave a draw beyond the last value.
    for (auto& [value, weight] : _weightTable) _weightSum += weight;
  }

  const T& Next() const {
    float drawn = The<Random>().Float(0, _weightSum);
    float sum = 0;
    for (auto& [value, weight] : _weightTable) {
      sum += weight;
      if (sum >= drawn) return value;
    }
    throw InvalidOperation("There is nothing to draw from");
  }

 private:
  std::vector<std::pair<T, float>> _weightTable;
  float _weightSum = 0;
};

}  // namespace core
