#pragma once

#include "engine/data/Fields.h"

namespace data {

// The player's energy, which comes back point by point.
struct ActionPoints {
  int64_t UserId = 0;
  int CurrentAmount = 0;
  int Capacity = 0;
  // From when the backend has told it, and by its clock.
  int64_t NextPointRestoredInSec = 0;
  std::optional<DateTime> NextPointRestoredAt;
  TimeSpan RestorationPeriod{};

  void Fields(engine::Fields& f);
};

}  // namespace data
