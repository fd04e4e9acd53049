/*
 * Keeps two maps that mirror each other, by district and by spot. Both are changed before
 * subscribers are told, so these already see the new state.
 */
#include "game/town/map/districts/spots/DistrictGridLogic.h"

namespace town::map {

void DistrictGridLogic::Insert(int64_t id, IntVec2 spot) {
  if (HasItem(id) || HasItemAt(spot)) throw InvalidOperation("Add Exception");
  _spots[id] = spot;
  _ids[{spot.x, spot.y}] = id;
  _inserted->Execute(spot, id);
}

void DistrictGridLogic::Remove(int64_t id) {
  if (!HasItem(id)) throw InvalidOperation("Remove Exception");
  // Read before the erasing, as the second map and the subscribers still need it.
  IntVec2 spot = CoordOf(id);
  _spots.erase(id);
  _ids.erase({spot.x, spot.y});
  _removed->Execute(spot, id);
}

bool DistrictGridLogic::HasItemBeside(IntVec2 spot) const {
  return std::ranges::any_of(SpotSides, [&](IntVec2 side) { return HasItemAt(spot + side); });
}

}  // namespace town::map
