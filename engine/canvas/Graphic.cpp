/*
 * Keeps a graphic's mesh and has it populated again on request, but only after a dirty mark or a
 * new shape version of its rectangle.
 */
#include "engine/canvas/Graphic.h"

#include "engine/base/Log.h"
#include "engine/draw/StandardMaterials.h"
#include "engine/scene/Register.h"

namespace engine {

COMPONENT(Graphic)

void Graphic::Fields(engine::Fields& f) {
  f("Color", _color);
  f("Material", _material);
  f("IsRaycastTarget", IsRaycastTarget);
}

void Graphic::OnEnable() { RectOf(*this).NoteNewContent(); }

void Graphic::OnDisable() { RectOf(*this).NoteNewContent(); }

Ref<Material> Graphic::UsualMaterial() const { return The<StandardMaterials>().Image; }

const Geometry& Graphic::Mesh() {
  uint32_t shape = RectOf(*this).ShapeVersion();
  if (!_areVerticesDirty && shape == _shapeVersion) return _mesh;
  // Lowered before populating, so that a mark set by `OnPopulateMesh` itself lasts until the next
  // call.
  _areVerticesDirty = false;
  _shapeVersion = shape;
  _mesh.Clear();
  LogFailures([this] { OnPopulateMesh(_mesh); });
  return _mesh;
}

}  // namespace engine
