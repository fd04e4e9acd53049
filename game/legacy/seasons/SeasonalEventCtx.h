#pragma once

#include "engine/streams/Property.h"
#include "game/minigames/frame/events/IEventState.h"

namespace legacy {

// What the older town knows of a season: its screens, its button, and what comes to the player by itself.
struct SeasonalEventCtx {
  // The id of the game that it is about, by which its screens are found.
  std::string LandingId;
  std::string SeasonalBusinessId;
  // In seconds since the beginning of 1970.
  std::string EventEndTimestamp;

  // Whether the player has seen the screens that tell of its beginning and its end, that time has run out, and that all
  // is won.
  Ref<Property<bool>> IsGameOpenEventCompleted = New<Property<bool>>(false);
  Ref<Property<bool>> IsGameCloseEventCompleted = New<Property<bool>>(false);
  Ref<Property<bool>> IsGameElapsedEventCompleted = New<Property<bool>>(false);
  Ref<Property<bool>> IsGamePassedEventCompleted = New<Property<bool>>(false);

  Ref<ReadOnlyProperty<bool>> IsEventAvailable;
  // On its button.
  Ref<Property<bool>> IsShowNotification;
  // How long it still runs, or until it begins.
  Ref<ReadOnlyProperty<std::string>> TimeText;
  // None for a season without targets.
  Ref<minigames::frame::IEventState> EventState;
};

}  // namespace legacy
