#pragma once

#include "engine/data/Fields.h"

namespace api {

// The player's energy. Moments are in seconds of the real time since the game's start, and 0 where there is none.
struct ActionPointsData {
  void Fields(engine::Fields& f);

  std::string UserId;
  int CurrentAmount = 0;
  int Capacity = 0;  // up to which points return
  TimeSpan RestorationPeriod{};
  double NextPointRestoredInSecSinceStartup = 0;
  // The same by the backend's clock.
  std::optional<DateTime> NextPointRestoredAt;
  bool IsInfinite = false;
  double InfiniteInSecSinceStartup = 0;
};

}  // namespace api
