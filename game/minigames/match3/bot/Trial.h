#pragma once

#include "game/minigames/match3/bot/Bot.h"
#include "game/minigames/match3/levels/LevelConfig.h"

namespace match3 {

// One game of the bot on a board of its own, which is opened for it and closed again.
struct Trial {
  // Errors in the log are among its faults, and so is an end that isn't reported exactly once.
  Bot::Outcome Play() const;

  Ref<LevelConfig> Level;
  // Of both the level and the bot. Not 0.
  int Seed = 1;
  // In place of the level's own.
  std::optional<int> Moves;
  Bot::Temper Temper = Bot::Temper::Decent;
  // A power of two adds up without rounding, so a game is the same whatever was played before it.
  int FramesPerSecond = 32;
};

}  // namespace match3
