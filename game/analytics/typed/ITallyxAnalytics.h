#pragma once

#include "engine/base/Ref.h"

namespace analytics {

class TallyxAnalytics;

// How features reach the catalogue of typed events.
class ITallyxAnalytics {
 public:
  virtual ~ITallyxAnalytics() = default;

  // Always the same one. Only the first generation can force the delivery of the next event.
  virtual Ref<TallyxAnalytics> GetTallyx(bool forceNextEvent = false) = 0;
};

}  // namespace analytics
