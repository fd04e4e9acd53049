#pragma once

#include "journeys/monkey/Monkey.h"

namespace journeys {

struct Sunbath {
  // Who has to be signed in again.
  std::string Who;
  Seconds Length;
};

// After a storm. The player has to be at home within a minute, where nothing comes by itself any more, the town can be
// touched, and shows what the backend has.
void EnjoyTheSun(Player& player, Monkey& monkey, Lookout& lookout, const Sunbath& sunbath);

}  // namespace journeys
