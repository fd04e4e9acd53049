#pragma once

#include "standins/backend/Call.h"

namespace standins::backend {

// All the experience that the player has ever earned. Their level follows from it.
struct Career {
  void Fields(engine::Fields& f) { f("Experience", Experience); }

  int Experience = 0;
};

struct Level {
  int Number = 1;
  // Counted from the level's beginning. The game asks for the next level as long as the target is reached, so it never
  // is, not even at the top.
  int Current = 0;
  int Target = 1;
};

Level LevelOf(Call& call);
Json DescribeLevel(Call& call);

}  // namespace standins::backend
