/*
 * A recursive walk compares the names of the children and hands the first hit up through all
 * levels; the starting transform itself is not compared.
 */
#include "game/core/legacy/TransformExtensions.h"

#include "engine/scene/SceneObject.h"

namespace core::legacy::TransformExtensions {

Transform* FindChildInHierarchy(const Transform& parent, std::string_view childName) {
  for (int i = 0; i < parent.ChildCount(); ++i) {
    Transform& child = parent.Child(i);
    if (child.Owner().Name() == childName) return &child;
    if (auto* found = FindChildInHierarchy(child, childName)) return found;
  }
  return nullptr;
}

}  // namespace core::legacy::TransformExtensions
