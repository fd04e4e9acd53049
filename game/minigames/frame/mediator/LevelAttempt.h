#pragma once

#include "engine/tasks/Task.h"
#include "game/minigames/frame/mediator/LevelStart.h"

namespace minigames::frame {

// One go at a level, from the wish to play it to its end. The mediator holds the one that counts: what comes for any
// other comes too late.
struct LevelAttempt final : Object {
  explicit LevelAttempt(std::string game) : Game(std::move(game)) {}

  bool IsStarting() const { return Start && !Start.IsDone(); }

  const std::string Game;
  // Counted from 1, once the backend has told it.
  int Level = 0;
  // What the backend answers; no task where none is asked.
  Task<LevelStart> Start;
  // How many of the questions before that were answered.
  int Answers = 0;
  // It has been started, and its end isn't reported.
  bool IsOpen = false;
  // It was started before there was a game to play it.
  bool IsAhead = false;
};

}  // namespace minigames::frame
