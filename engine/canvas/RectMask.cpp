#include "engine/canvas/RectMask.h"
#include "engine/data/Register.h"

#include "engine/canvas/RectTransform.h"

namespace engine {

COMPONENT(RectMask)

void RectMask::Fields(engine::Fields& f) {
  f("Softness", Softness);
  f("CornerRadius", CornerRadius);
}

void RectMask::OnEnable() { RectOf(*this).NoteNewContent(); }

void RectMask::OnDisable() { RectOf(*this).NoteNewContent(); }

ClipArea RectMask::Area() const {
  auto& rect = RectOf(*this);
  return {rect.GetRect(), CornerRadius, Softness, rect.LocalToWorld()};
}

}  // namespace engine
