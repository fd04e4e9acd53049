#pragma once

#include "engine/math/Vector.h"

struct SDL_Window;

namespace engine {

// Where the game's picture lies in its window. It fills it, unless the window is slimmer than any phone: screens would
// be cut at their sides then, so the picture keeps to the middle, between two bars.
struct WindowShape {
  // In pixels, as all of this.
  IntVec2 Size{1, 1};

  static WindowShape Of(SDL_Window& window);

  IntVec2 Picture() const { return {Size.x, Size.y - 2 * Margin()}; }
  // The height of a bar.
  int Margin() const;
  // From parts of the window, counted from its upper left corner.
  Vec2 ToPicture(Vec2 part) const { return Vec2(part.x, 1 - part.y) * Vec2(Size) - Vec2(0, Margin()); }
};

}  // namespace engine
