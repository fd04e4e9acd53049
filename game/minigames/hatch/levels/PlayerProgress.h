#pragma once

#include "engine/data/Fields.h"

namespace minigames::hatch {

// Where the player is. All of it counts from 0.
struct LevelData {
  // Which of the levels there are is played, and which one was played before it.
  int Number = 0, PreviousNumber = 0;
  // How many the player has passed.
  int FakeNumber = 0;

  void Fields(engine::Fields& f);
};

struct ScoreData {
  int All = 0;
  // For the last level that was won. It isn't kept.
  int PerLevel = 0;

  void Fields(engine::Fields& f) { f("All", All); }
};

// What the game remembers on this device. Where the player stands is up to the backend, so this only follows.
struct PlayerProgress {
  static constexpr auto Key = "NorvaneMovaroData";

  hatch::LevelData LevelData;
  hatch::ScoreData ScoreData;

  void Fields(engine::Fields& f);

  // Begins anew when there is nothing, or nothing that can be read.
  static PlayerProgress Load();
  void Save() const;

  void BeginLevel(int number, int passedLevels);
  // Shares the points of a level among its goals, and forgets what can't be shared.
  void AddWin(int goals);
};

}  // namespace minigames::hatch
