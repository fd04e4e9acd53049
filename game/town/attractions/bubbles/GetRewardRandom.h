#pragma once

#include "engine/base/Failure.h"

namespace town::attractions {

// A weighted draw that lets no run of bad luck go on for long: an outcome collects its weight whenever it is passed
// over, and is certain once that adds up to 1.
template <class T>
class GetRewardRandom {
 public:
  explicit GetRewardRandom(uint32_t seed) : _state(WangHash(seed + 62)) { Advance(); }

  // What the outcomes have collected is kept.
  void UpdateWeights(std::vector<std::pair<T, float>> table) {
    _sortedTable = std::move(table);
    std::ranges::sort(_sortedTable, {}, &std::pair<T, float>::second);
    _weightSum = 0;
    for (auto& [outcome, weight] : _sortedTable) _weightSum += weight;
  }

  T Next() {
    float drawn = _weightSum * NextFloat();
    for (auto& [outcome, weight] : _sortedTable) {
      if (_dropChances[outcome] >= 1) {
        _dropChances.erase(outcome);
        return outcome;
      }
      if (drawn < weight) return outcome;
      drawn -= weight;
      if (weight < 1) _dropChances[outcome] += weight;
    }
    throw InvalidOperation("There is nothing to draw from");
  }

 private:
  static uint32_t WangHash(uint32_t n) {
    n = (n ^ 61) ^ (n >> 16);
    n *= 9;
    n ^= n >> 4;
    n *= 668265261;
    return n ^ (n >> 15);
  }

  // Answers the state before the step.
  uint32_t Advance() {
    uint32_t before = _state;
    _state ^= _state << 13;
    _state ^= _state >> 17;
    _state ^= _state << 5;
    return before;
  }

  // From 0 to below 1.
  float NextFloat() { return std::bit_cast<float>(0x3F800000u | Advance() >> 9) - 1; }

  uint32_t _state;
  std::vector<std::pair<T, float>> _sortedTable;
  float _weightSum = 0;
  std::map<T, float> _dropChances;
};

}  // namespace town::attractions
