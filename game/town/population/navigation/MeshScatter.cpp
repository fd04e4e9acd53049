/*
 * Splits an object's mesh into triangles once, with running sums of their areas, and draws points
 * by those sums.
 */
#include "game/town/population/navigation/MeshScatter.h"

#include "engine/base/Failure.h"
#include "engine/draw/Mesh.h"

namespace town::population {

namespace MeshTools = core::MeshTools;

MeshScatter::MeshScatter(const Ref<SceneObject>& object) {
  if (!object) throw ArgumentNull("object");
  auto filter = object->GetComponent<MeshFilter>();
  if (!filter) throw NullReference("Object has no meshFilter");
  _transform = &object->GetTransform();
  _triangles = MeshTools::TrianglesOf(*filter->Mesh);
  _areaSums = MeshTools::AreaSumsOf(_triangles);
}

Vec3 MeshScatter::GetRandomPoint() const {
  // The transform reads as null once its object is destroyed, though the triangles are still held
  // here.
  if (!_transform) return {0, 0, 0};
  if (_triangles.empty()) return _transform->Position();
  return _transform->ToWorld(MeshTools::DrawPoint(_triangles, _areaSums, 0));
}

}  // namespace town::population
