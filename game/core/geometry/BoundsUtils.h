#pragma once

#include "engine/base/Ref.h"
#include "engine/math/Bounds.h"

namespace engine {
class SceneObject;
}

// Boxes around scene objects in the world.
namespace core::BoundsUtils {

// Around every vertex of the object's mesh, whatever is below it. An object without one stands for its children, and if
// it has none, for a point.
Bounds GetMeshBounds(const SceneObject& object);
Bounds GetMeshBounds(const std::vector<Ref<SceneObject>>& objects);
Bounds ExpandMeshBounds(const SceneObject& object, Bounds existing);

// Around the meshes that are shown on active objects from this one downwards. With none, a point at the origin.
Bounds GetBounds(const SceneObject& object);

}  // namespace core::BoundsUtils
