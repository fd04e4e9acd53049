#include "engine/canvas/Graphic.h"

namespace engine {

void Graphic::SetColor(Color color) {
  if (_color == color) return;
  _color = color;
  MarkVerticesDirty();
}

void Graphic::SetMaterial(Ref<Material> material) {
  _material = std::move(material);
  MarkMaterialDirty();
}

void Graphic::MarkVerticesDirty() { _areVerticesDirty = true; }

void Graphic::MarkMaterialDirty() {}

void Graphic::MarkLayoutDirty() { RectOf(*this).MarkLayoutDirty(); }

}  // namespace engine
