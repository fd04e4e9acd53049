#pragma once

#include "standins/backend/Call.h"

namespace standins::backend {

// All the experience that the player has ever earned. Their level follows from it.
struct Career {
  void Fields(engine::Fields& f);

  int Experience = 0;
  // The levels whose rewards they have: all up to this one, as prepared, and those in the list.
  int ClaimedUpTo = 0;
  std::vector<int> Claimed;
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
// Whether one waits to be claimed.
bool HasLevelReward(Call& call);

}  // namespace standins::backend
