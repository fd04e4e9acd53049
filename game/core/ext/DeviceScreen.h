#pragma once

#include "engine/base/Runtime.h"
#include "engine/math/Vector.h"

namespace core {

// The screen that the interface is designed for, and how it relates to the player's. Taps and throws measure their
// distances with it, so that they take the same way of the finger everywhere.
class DeviceScreen final : public Module {
 public:
  IntVec2 BaseResolution() const { return _baseResolution; }
  void SetBaseResolution(IntVec2 resolution) { _baseResolution = resolution; }

  // What a pixel of the player's screen measures on the designed one.
  Vec2 Scale() const;

 private:
  IntVec2 _baseResolution{375, 812};
};

}  // namespace core
