/*
 * Reads the player's energy from JSON and turns the backend's waiting times into moments on the
 * game's own clock.
 */
#include "game/api/player/ActionPointsData.h"

#include "engine/frame/Clock.h"
#include "game/api/fields/ReadBy.h"
#include "game/data/player/RestorationPeriodConverter.h"

namespace api {

namespace {

// The backend tells how long it takes.
double ReadMoment(const Json& data) { return data.is_null() ? 0 : The<Clock>().RealTime() + FromJson<double>(data); }

}  // namespace

void ActionPointsData::Fields(engine::Fields& f) {
  using enum FieldOption;
  f("userId", UserId, Required);
  f("currentAmount", CurrentAmount, Required);
  f("capacity", Capacity, Required);
  f.Through<data::RestorationPeriodConverter>("restorationPeriod", RestorationPeriod, Required);
  // A wait of 30 read at a real time of 100 becomes 130, while null becomes 0, for no moment.
  f.Through<ReadBy<ReadMoment>>("nextPointRestoredInSec", NextPointRestoredInSecSinceStartup, Required);
  // Kept as an absolute time, from which ActionPointsParser corrects the moment above.
  f("nextPointRestoredAt", NextPointRestoredAt);
  f("isInfinite", IsInfinite, Required);
  f.Through<ReadBy<ReadMoment>>("infiniteInSec", InfiniteInSecSinceStartup, Required);
}

}  // namespace api
