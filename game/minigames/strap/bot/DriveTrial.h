#pragma once

#include "game/minigames/strap/levels/LevelsList.h"

namespace minigames::strap {

// One drive with a level's load, taped up as a finger would do it. The level is put up for it and taken away again, and
// nobody needs to see it.
struct DriveTrial {
  const LevelText& Level;
  // On the roll.
  float Tape = 1000;

  struct Outcome {
    bool IsWon = false;
    // Until the end, and how many of the strips have stuck.
    float Seconds = 0;
    size_t Placed = 0;
  };
  Outcome Drive(std::span<const Strip> strips) const;
};

}  // namespace minigames::strap
