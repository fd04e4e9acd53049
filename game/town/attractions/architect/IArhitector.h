#pragma once

#include "engine/tasks/Task.h"

namespace town::attractions {

// The architect, as the onboarding directs him.
class IArhitector {
 public:
  virtual ~IArhitector() = default;

  // Whether he waves. It can be set before he is there.
  virtual bool IsGreating() const = 0;
  virtual void SetGreating(bool isGreating) = 0;
  // Shows him to the player, who can do nothing until it has ended.
  virtual Task<> Zoom() = 0;
};

}  // namespace town::attractions
