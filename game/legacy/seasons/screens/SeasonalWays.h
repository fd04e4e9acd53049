#pragma once

#include "engine/base/Enum.h"

namespace legacy {

class SeasonalScreenUI;

// Where the button of a season's popup leads.
enum class SeasonalWay : uint8_t {
  Game,      // the one that the season is about
  Games,     // all of them, as any win counts
  Services,  // the partners
  Snowman,   // on the map
};
BOOST_DESCRIBE_ENUM(SeasonalWay, Game, Games, Services, Snowman)

// The popup goes for what comes in its place. Not for a game, which others start.
void Follow(SeasonalWay way, SeasonalScreenUI& popup);

}  // namespace legacy
