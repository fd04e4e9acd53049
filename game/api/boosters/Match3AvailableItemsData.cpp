/*
 * Reads the booster counts from JSON and tallies a reward's items by type.
 */
#include "game/api/boosters/Match3AvailableItemsData.h"

namespace api {

void Match3AvailableItemsData::Fields(engine::Fields& f) { f("itemsAmountByType", AvailableItems); }

// Each entry adds one to its type, so two entries of the same type give 2.
BoosterCounts Match3AvailableItemsData::ConvertToMatch3Boosters(const std::vector<Match3ItemData>& items) {
  BoosterCounts boosters;
  for (auto& item : items) {
    // Both enumerations have the same names.
    if (auto type = ParseEnum<data::Match3BoosterType>(NameOf(item.ItemType))) ++boosters[*type];
  }
  return boosters;
}

}  // namespace api
