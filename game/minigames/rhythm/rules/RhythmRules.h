#pragma once

#include "engine/data/Fields.h"

namespace minigames::rhythm {

// What a designer sets of the game's rules.
struct RhythmRules final : Object {
  void Fields(engine::Fields& f);

  // Lives at the beginning of a song; there are never more.
  int MaxLife = 3;
  // After more catches in a row than these, a life comes back.
  int CountToAddLife = 10;
  // For so many seconds after a life was lost, misses cost nothing.
  float InvincibleTime = 1;

  // What a song that was won scores with no note caught, and with every note.
  struct Score {
    int MinValue = 0, MaxValue = 100;

    void Fields(engine::Fields& f);
  };
  Score ScoreOnLevelWin;
};

}  // namespace minigames::rhythm
