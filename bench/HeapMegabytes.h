#pragma once

#include <malloc.h>

#include "journeys/player/Player.h"

// Without the log, which the player keeps and the game doesn't.
inline double HeapMegabytes(const journeys::Player& player) {
  auto used = [] { return double(mallinfo2().uordblks + mallinfo2().hblkhd) / (1 << 20); };
  double all = used();
  auto copyOfLog = player.Logged();
  return all - (used() - all);
}
