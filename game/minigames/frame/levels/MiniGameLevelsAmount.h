#pragma once

#include "engine/data/Fields.h"

namespace minigames::frame {

// How many levels the games have, and from which on they are played again once a player has passed them all.
struct MiniGameLevelsAmount final : Object {
  void Fields(engine::Fields& f);

  int MinLoopLevel = 30;
  int Cabbo = 40;
  int Pantrix = 40;
  int Tradory = 40;
  int Munchet = 40;
};

}  // namespace minigames::frame
