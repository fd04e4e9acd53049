#pragma once

#include "engine/data/Fields.h"
#include "engine/math/Vector.h"

namespace match3 {

// What a bubble says. Its texts may name entries of the string tables.
struct BubbleData {
  std::string Header, Description, Button;
  // Which of its pictures goes with that.
  int RootIdx = 0;
  // Counts only for a bubble that is a step by itself.
  float DelaySec = 0;

  void Fields(engine::Fields& f);
};

// The file on the content server that tells what to explain, and on which level.
struct TutorialData {
  struct Booster {
    match3::BubbleData BubbleData;

    void Fields(engine::Fields& f);
  };

  struct RawData {
    int RequiredLevel = 0;
    std::optional<IntVec2> MoveCoord, MoveDirection, TapCoord;
    std::optional<BubbleData> FirstBubbleData, SecondBubbleData;

    void Fields(engine::Fields& f);
  };

  Booster EraserData, HookData, BrushData;
  std::vector<RawData> RawSteps;

  void Fields(engine::Fields& f);
};

}  // namespace match3
