#pragma once

#include "journeys/player/Player.h"

namespace journeys {

// From the HUD into the stacking game, whose place a game of three buttons has taken: "Practice/Win", "Practice/Lose"
// and "Practice/Leave". A scene without a game is one that can't be loaded.
void EnterThePracticeGame(Player& player, const char* scene = "widgets/PracticeGame");

}  // namespace journeys
