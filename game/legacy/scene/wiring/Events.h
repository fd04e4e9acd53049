#pragma once

#include "game/core/entity/Topic.h"
#include "game/legacy/events/GameEventsTrack.h"

namespace legacy::wiring {

class RegionMap;

// What comes to the player by itself, and who has to know of it.
struct SharedEvents : Topic {
  // Gives each its turn.
  Ref<GameEventsTrack> Track = Share();

  // Whether the first steps on which others wait are done, and when that may have changed.
  std::function<bool()> IsHardOnboardingComplete = [] { return false; };
  Ref<Command<>> OnboardStepChanged = Share();
  // Whether all of them were done when the town opened.
  std::function<bool()> WasOnboardingComplete = [] { return false; };

  // Where the announcement of the daily missions stands. Their button comes with it.
  Ref<Property<EventState>> DailyOpenEventState = Share(EventState::Idle);
  // Whether there are any, so that a link can lead to them.
  Ref<Property<bool>> IsDailyAvailable = Share(false);

  // While the player looks for a place for a building that they have chosen.
  Ref<Property<bool>> IsPlaceBuildingScreenActive = Share(false);
};

// Whether the game was never started on this device before.
bool IsFirstSession();

// Brings the events once the player is known, after the menus that they lead to.
void AddGameEvents(RegionMap& map);

}  // namespace legacy::wiring
