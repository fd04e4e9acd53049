#pragma once

#include "journeys/player/Player.h"

namespace journeys {

// Takes a subscriber of the older town through its menus by all ways that need no preparation, and back to the town.
void TourTheMenus(Player& player);

}  // namespace journeys
