#pragma once

#include "engine/data/Fields.h"
#include "game/minigames/match3/input/Gesture.h"

namespace match3 {

struct RecordInputData {
  ActionType Action = ActionType::Click;
  // Seconds since the gesture before.
  float Interval = 0;
  // In pixels.
  float X = 0, Y = 0;

  void Fields(engine::Fields& f);
};

// A game as it was played. Each level has a file for one in the player's data folder.
struct AutoPlayData {
  // Nothing when the file can't be had; fails when it is no record.
  static std::optional<AutoPlayData> Read(int levelNumber);
  void Save(int levelNumber) const;

  void Fields(engine::Fields& f);

  int Seed = 0;
  std::vector<RecordInputData> RecordData;
};

}  // namespace match3
