/*
 * Ties the records of seasonal events to the names of their fields. The names are spelled out
 * apart from the members, so renaming a member leaves the data readable.
 */
#include "game/data/events/SeasonalEvents.h"

#include "engine/scene/Register.h"

namespace data {

// Only these two of the six records are registered.
RECORD(SeasonalEventsMain)
RECORD(SeasonalEvents)

void Events::Fields(engine::Fields& f) {
  f("seasonalBusinessId", SeasonalBusinessId);
  f("landingId", LandingId);
  f("startAt", StartAt);
  f("endAt", EndAt);
  f("type", Type);
}

void SeasonalEventsMain::Fields(engine::Fields& f) {
  f("currentTimestamp", CurrentTimestamp);
  f("events", Events);
}

void SeasonalEventsCounter::Fields(engine::Fields& f) {
  f("progressType", ProgressType);
  f("current", Current);
  f("target", Target);
}

void SeasonalEventsProgress::Fields(engine::Fields& f) { f("counter", Counter); }

void CurrentLevelProgress::Fields(engine::Fields& f) { f("progress", Progress); }

void SeasonalEvents::Fields(engine::Fields& f) {
  f("seasonalEventBusinessId", SeasonalEventBusinessId);
  f("landingId", LandingId);
  f("miniGameBusinessId", MiniGameBusinessId);
  // The member hides the type of the same name in here.
  f("currentLevelProgress", CurrentLevelProgress);
}

}  // namespace data
