/*
 * Gives the clip area as the object's rectangle in its own space, together with the transform that
 * takes it to the world.
 */
#include "engine/canvas/RectMask.h"

#include "engine/canvas/RectTransform.h"
#include "engine/scene/Register.h"

namespace engine {

COMPONENT(RectMask)

void RectMask::Fields(engine::Fields& f) {
  f("Softness", Softness);
  f("CornerRadius", CornerRadius);
}

ClipArea RectMask::Area() const {
  auto& rect = RectOf(*this);
  return {.Area = rect.GetRect(), .CornerRadius = CornerRadius, .Softness = Softness, .Place = rect.LocalToWorld()};
}

}  // namespace engine
