#pragma once

#include "standins/backend/Call.h"

namespace standins::backend {

// What the player has for the minigames. It changes through `Grant` and `Charge` alone.
struct Belongings {
  void Fields(engine::Fields& f);

  int Erasers = 0;
  int Brushes = 0;
  int Hooks = 0;
  // By their ids. They wait for the merge-two game, which opens them.
  std::map<std::string, int> Chests;
};

}  // namespace standins::backend
