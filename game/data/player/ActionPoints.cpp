/*
 * Binds the player's energy to its JSON keys.
 */
#include "game/data/player/ActionPoints.h"

#include "game/data/player/RestorationPeriodConverter.h"

namespace data {

void ActionPoints::Fields(engine::Fields& f) {
  f("userId", UserId);
  f("currentAmount", CurrentAmount);
  f("capacity", Capacity);
  f("nextPointRestoredInSec", NextPointRestoredInSec, FieldOption::NullIsMissing);
  f("nextPointRestoredAt", NextPointRestoredAt);
  // Needs the converter because null means two minutes here, while a missing key leaves a period
  // of zero.
  f.Through<RestorationPeriodConverter>("restorationPeriod", RestorationPeriod);
}

}  // namespace data
