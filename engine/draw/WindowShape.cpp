/*
 * Reads a window's size in pixels and works out the bars above and below the picture.
 */
#include "engine/draw/WindowShape.h"

#include <SDL.h>

namespace engine {

WindowShape WindowShape::Of(SDL_Window& window) {
  WindowShape shape;
  SDL_GL_GetDrawableSize(&window, &shape.Size.x, &shape.Size.y);
  return shape;
}

int WindowShape::Margin() const {
  // A window of 300 x 1400 may show 300 * 21 / 9 = 700 rows, which leaves two bars of 350.
  constexpr IntVec2 SlimmestPhone{9, 21};
  return std::max(0, Size.y - Size.x * SlimmestPhone.y / SlimmestPhone.x) / 2;
}

}  // namespace engine
