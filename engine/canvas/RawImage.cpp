/*
 * Adds one quad over the object's rectangle, tinted with its colour, and no geometry at all once
 * it is fully transparent.
 */
#include "engine/canvas/RawImage.h"

#include "engine/draw/Texture.h"
#include "engine/scene/Register.h"

namespace engine {

COMPONENT(RawImage)

void RawImage::Fields(engine::Fields& f) {
  Graphic::Fields(f);
  f("Texture", _texture);
  f("UvRect", _uvRect);
}

void RawImage::OnPopulateMesh(Geometry& mesh) {
  if (Alpha() > 0) mesh.AddRect(RectOf(*this).GetRect(), _uvRect, ToBytes(GetColor()));
}

}  // namespace engine
