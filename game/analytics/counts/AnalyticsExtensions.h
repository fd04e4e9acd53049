#pragma once

namespace data {
struct CompositeReward;
struct LootExplanation;
}  // namespace data

// Turns lists and rewards into the maps that typed events carry.
namespace analytics {

// How much there is of each kind, in the order in which the kinds were met.
using Counts = tsl::ordered_map<std::string, int>;

// Adds up a value of the elements for each of their keys.
template <class Collection, class GetKey, class GetValue>
auto ToCountDictionary(const Collection& collection, GetKey keySelector, GetValue valueSelector) {
  using Key = std::decay_t<std::invoke_result_t<GetKey, std::ranges::range_reference_t<const Collection>>>;
  tsl::ordered_map<Key, int> totals;
  for (auto& element : collection) totals[std::invoke(keySelector, element)] += std::invoke(valueSelector, element);
  return totals;
}

// How many elements have each key.
template <class Collection, class GetKey>
Counts ToAnalyticsDictionary(const Collection& collection, GetKey getKey) {
  return ToCountDictionary(collection, getKey, [](auto&) { return 1; });
}

Counts LootExplanationToAnalyticsDictionary(const data::LootExplanation& loot);
// What everybody gets, without the subscribers' bonus.
Counts ToAnalyticsDictionary(const data::CompositeReward& reward);

}  // namespace analytics
