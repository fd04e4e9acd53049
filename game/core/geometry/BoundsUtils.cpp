#include "game/core/geometry/BoundsUtils.h"

#include "engine/base/Failure.h"
#include "engine/draw/Mesh.h"
#include "engine/models/ModelRenderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace core::BoundsUtils {

namespace {

void AddShown(const SceneObject& object, Bounds& bounds) {
  if (!object.IsActiveInScene()) return;
  if (auto renderer = object.GetComponent<MeshRenderer>()) bounds.Add(renderer->WorldBounds());
  if (auto renderer = object.GetComponent<ModelRenderer>()) bounds.Add(renderer->WorldBounds());
  auto& transform = object.GetTransform();
  for (int i = 0; i < transform.ChildCount(); ++i) AddShown(transform.Child(i).Owner(), bounds);
}

}  // namespace

Bounds GetMeshBounds(const SceneObject& object) {
  auto& transform = object.GetTransform();
  Bounds bounds;
  if (auto filter = object.GetComponent<MeshFilter>()) {
    for (auto& part : filter->Mesh->Parts()) {
      for (auto& vertex : part.Vertices) bounds.Add(transform.ToWorld(vertex.Position));
    }
    return bounds;
  }
  if (transform.ChildCount() == 0) bounds.Add(transform.Position());
  for (int i = 0; i < transform.ChildCount(); ++i) bounds = ExpandMeshBounds(transform.Child(i).Owner(), bounds);
  return bounds;
}

Bounds GetMeshBounds(const std::vector<Ref<SceneObject>>& objects) {
  if (objects.empty()) throw ArgumentError("There are no bounds around no objects");
  Bounds bounds;
  for (auto& object : objects) bounds = ExpandMeshBounds(*object, bounds);
  return bounds;
}

Bounds ExpandMeshBounds(const SceneObject& object, Bounds existing) {
  existing.Add(GetMeshBounds(object));
  return existing;
}

Bounds GetBounds(const SceneObject& object) {
  Bounds bounds;
  AddShown(object, bounds);
  return bounds.IsEmpty() ? Bounds{Vec3(0), Vec3(0)} : bounds;
}

}  // namespace core::BoundsUtils
