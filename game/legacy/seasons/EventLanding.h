#pragma once

#include "game/minigames/frame/events/EventTarget.h"

namespace legacy {

// A season with all its targets, as the backend tells of it.
struct EventLandingInfo {
  // The number of the target that the player is at.
  int CurrentLevel = 0;
  // Of the game that the season is about.
  std::string LandingId;
  std::vector<Ref<minigames::frame::EventTarget>> Levels;
  // For the season as a whole.
  api::RewardData EventReward;
  // Of what the backend counts by itself, over all targets.
  int CurrentProgress = 0;
};

namespace EventLandingParser {

// Throws `BadData` for anything else.
EventLandingInfo Parse(const Json& landing);

}  // namespace EventLandingParser

}  // namespace legacy
