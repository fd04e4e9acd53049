#pragma once

#include "engine/base/Runtime.h"
#include "engine/math/Rect.h"

namespace engine {

// What the player looks at. Also there when nothing is drawn at all.
class Screen final : public Module {
 public:
  // In pixels.
  IntVec2 Size() const { return _size; }
  int Width() const { return _size.x; }
  int Height() const { return _size.y; }

  // What no notch, round corner or bar of the system covers, as a part of the screen: from (0, 0), its lower left, to
  // (1, 1). What the player must see or touch belongs there.
  const Rect& SafeArea() const { return _safeArea; }
  void SetSafeArea(const Rect& part) { _safeArea = part; }

  // For the window, which knows its size.
  void SetSize(IntVec2 size) { _size = glm::max(size, IntVec2(1)); }

 private:
  IntVec2 _size{375, 812};
  Rect _safeArea{{0, 0}, {1, 1}};
};

}  // namespace engine
