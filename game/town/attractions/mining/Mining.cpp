/*
 * Names the fields under which mining records and reward tiers are read from the backend's
 * answers.
 */
#include "game/town/attractions/mining/Mining.h"

namespace town::attractions {

void Mining::Fields(engine::Fields& f) {
  f("districtId", DistrictId);
  f("districtConstructionLevel", DistrictConstructionLevel);
  // Goes by the enumerator's name, so renaming one changes the format.
  f("status", MiningStatus, FieldOption::EnumByName);
  f("expiredAt", ExpiredAt);
}

void PossibleRewards::Fields(engine::Fields& f) {
  f("districtConstructionLevel", DistrictConstructionLevel);
  f("possibleRewards", Rewards);
}

}  // namespace town::attractions
