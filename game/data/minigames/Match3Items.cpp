/*
 * Turns booster counts keyed by name into counts keyed by type.
 */
#include "game/data/minigames/Match3Items.h"

namespace data {

void Match3Items::Fields(engine::Fields& f) { f("itemsAmountByType", Items); }

Match3ItemCounts ParseMatch3Items(const std::optional<Match3Items>& answer) {
  Match3ItemCounts counts;
  if (!answer) return counts;
  for (auto& [name, count] : answer->Items) {
    // A name in another letter case is dropped too, and leaves no entry rather than a zero.
    if (auto type = ParseEnum<Match3ItemType>(name, LetterCase::Exact)) counts[*type] = count;
  }
  return counts;
}

}  // namespace data
