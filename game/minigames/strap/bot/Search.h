#pragma once

#include "game/minigames/strap/bot/DriveTrial.h"

namespace minigames::strap {

// Finds tape that holds a level's load by trying: as few and as short strips as will do, also for a hand that isn't
// steady. Finds none where it knows no further.
std::vector<Strip> FindStrips(const LevelText& level);

// How many of so many drives are won when both ends of each strip are up to 0.1 off.
int CountUnsteadyWins(const LevelText& level, const std::vector<Strip>& strips, int drives);

// Which share of so many drives is won with strips as anybody might stick them, until this much tape is used up.
float ShareOfRandomWins(const LevelText& level, float tape, int drives);

// The same for those who think no further than of level and upright strips across the middle of things, in all ways.
float ShareOfPlainWins(const LevelText& level, float tape);

}  // namespace minigames::strap
