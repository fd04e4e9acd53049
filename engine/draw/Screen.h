#pragma once

#include "engine/base/Runtime.h"
#include "engine/math/Vector.h"

namespace engine {

// The size of what the player looks at, in pixels. Also there when nothing is drawn at all.
class Screen final : public Module {
 public:
  IntVec2 Size() const { return _size; }
  int Width() const { return _size.x; }
  int Height() const { return _size.y; }

  // For the window, which knows its size.
  void SetSize(IntVec2 size) { _size = glm::max(size, IntVec2(1)); }

 private:
  IntVec2 _size{375, 812};
};

}  // namespace engine
