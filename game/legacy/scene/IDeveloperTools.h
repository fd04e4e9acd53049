#pragma once

#include "engine/streams/Command.h"

namespace legacy {

// What developers have in their older town. A template brings it, so the game knows no more of it.
class IDeveloperTools {
 public:
  virtual ~IDeveloperTools() = default;
  // Once, with what each tapped object of the map stands for.
  virtual void Open(Observable<Ref<Object>> taps) = 0;
};

}  // namespace legacy
