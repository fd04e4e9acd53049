/*
 * Copies the parts of a mesh into the geometry of the canvas, turned, scaled and with texture
 * coordinates moved into the sprite.
 */
#include "game/core/view/CanvasMesh.h"

#include "engine/draw/Mesh.h"
#include "engine/scene/Register.h"

namespace core {

COMPONENT(CanvasMesh)

void CanvasMesh::Fields(engine::Fields& f) {
  Image::Fields(f);
  f("SourceMesh", _sourceMesh);
  f("Rotation", _rotation);
  f("YScale", _yScale);
  f("ZScale", _zScale);
}

void CanvasMesh::OnPopulateMesh(Geometry& mesh) {
  if (!_sourceMesh || _sourceMesh->Bounds().IsEmpty()) return;
  Vec3 size = _sourceMesh->Bounds().Size();
  // The longest side of the unturned mesh gets the width: 200 points for a mesh of 1 by 2 by 4
  // make a unit of 50.
  float unit = RectOf(*this).Size().x / std::max({size.x, size.y, size.z});
  Vec3 scale = Vec3(1, _yScale, _zScale) * unit;
  Quat rotation = FromEuler(_rotation);
  Rect window = GetSprite() ? GetSprite()->OuterUv() : Rect{{0, 0}, {1, 1}};

  for (auto& part : _sourceMesh->Parts()) {
    // The indices of a part count from its own first vertex, so they are shifted past the vertices
    // already there.
    int first = int(mesh.Vertices.size());
    for (auto& source : part.Vertices) {
      Vec2 place = window.Min + window.Size * Vec2(source.Uv0);
      mesh.Vertices.push_back({.Position = rotation * source.Position * scale,
                               // Meshes bring their shades with them.
                               .Tint = ToBytes(FromBytes(source.Tint) * GetColor()),
                               .Uv0 = Vec4(place, 0, 0)});
    }
    for (auto index : part.Indices) mesh.Indices.push_back(uint16_t(first + index));
  }
}

}  // namespace core
