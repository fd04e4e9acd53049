#pragma once

#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"

namespace legacy {

// Has the host look at the player's points again, a few times after each change: it may learn of one later than the
// game does.
class NativePlaqueRefresh final : public BaseDisposable {
 public:
  NativePlaqueRefresh() { EnableRepeatedPlaqueRefresh(); }

 private:
  Task<> EnableRepeatedPlaqueRefresh();
  void Remind();

  int _repeatsLeft = 0;
};

}  // namespace legacy
