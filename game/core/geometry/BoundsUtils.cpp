/*
 * Measures boxes around scene objects in two ways. `GetMeshBounds` and `ExpandMeshBounds` call
 * each other to walk down the children, and take each vertex into the world. `GetBounds` joins the
 * world bounds that the renderers tell, and heeds whether an object is active.
 */
#include "game/core/geometry/BoundsUtils.h"

#include "engine/base/Failure.h"
#include "engine/draw/Mesh.h"
#include "engine/models/ModelRenderer.h"
#include "engine/scene/ForEachBelow.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace core::BoundsUtils {

Bounds GetMeshBounds(const SceneObject& object) {
  auto& transform = object.GetTransform();
  Bounds bounds;
  if (auto filter = object.GetComponent<MeshFilter>()) {
    for (auto& part : filter->Mesh->Parts()) {
      // Each vertex is moved by itself, so the box fits the turned mesh and not a turned box
      // around it.
      for (auto& vertex : part.Vertices) bounds.Add(transform.ToWorld(vertex.Position));
    }
    // The walk ends at the first mesh on each branch; children of an object with a mesh are not
    // measured.
    return bounds;
  }
  if (transform.ChildCount() == 0) bounds.Add(transform.Position());
  for (int i = 0; i < transform.ChildCount(); ++i) bounds = ExpandMeshBounds(transform.Child(i).Owner(), bounds);
  return bounds;
}

Bounds GetMeshBounds(const std::vector<Ref<SceneObject>>& objects) {
  // Without this, the caller would get a box that nothing was ever added to.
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
  ForEachBelow(object.GetTransform(), [&](SceneObject& part) {
    if (!part.IsActiveInScene()) return false;
    if (auto renderer = part.GetComponent<MeshRenderer>()) bounds.Add(renderer->WorldBounds());
    if (auto renderer = part.GetComponent<ModelRenderer>()) bounds.Add(renderer->WorldBounds());
    return true;
  });
  // A caller can't tell this result from a real point at the origin.
  return bounds.IsEmpty() ? Bounds{Vec3(0), Vec3(0)} : bounds;
}

}  // namespace core::BoundsUtils
