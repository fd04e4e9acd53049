#pragma once

#include "journeys/player/Player.h"

namespace journeys {

// Any game that has levels, for those who come to win them: match-three, or one of the arcade's, whose place the
// practice game has taken then.
struct LeveledGame {
  static constexpr auto Match3 = "match3";

  // From the HUD, until a level can be won.
  void Enter(Player& player) const;
  // At once. The game then says so.
  void Win(Player& player) const;
  // Past the screen that says so.
  void Leave(Player& player) const;

  // The player's next, in the backend's state.
  int LevelIn(const Json& state) const;
  // Whether the backend doesn't know that this one was won, and the game won't tell it either.
  bool HasLostWin(Player& player, int level) const;

  std::string Id;
};

}  // namespace journeys
