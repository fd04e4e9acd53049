#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace engine {

// Copies an object with everything below it, as far as its fields describe it. References among the copied things point
// to their copies, all others stay as they are. The copy sleeps and belongs to nothing.
Ref<SceneObject> CopyObject(const SceneObject& original);

// Brings an object to life below a parent, or at the top of the active scene. It keeps its place as seen from there,
// unless it is to keep the one in the world.
void PutIntoScene(const Ref<SceneObject>& object, Transform* parent = nullptr,
                  Transform::Keep keep = Transform::Keep::LocalPlace);
// At a place in the world.
void PutIntoScene(const Ref<SceneObject>& object, Vec3 position, Quat rotation, Transform* parent = nullptr);

// The component that is in `copy` what `part` is in the original object.
Component& MatchingPart(const SceneObject& copy, const Component& part);

// Puts a copy of a template, or of anything else, into the scene. `place` is told as to `PutIntoScene`. From a
// component, its whole object is copied, and the answer is the component of the copy.
template <class T, class... Place>
Ref<T> Instantiate(const Ref<T>& original, Place&&... place) {
  if constexpr (std::is_same_v<T, SceneObject>) {
    auto copy = CopyObject(*original);
    PutIntoScene(copy, std::forward<Place>(place)...);
    return copy;
  } else {
    auto copy = CopyObject(original->Owner());
    Ref<T> part = static_cast<T*>(&MatchingPart(*copy, *original));
    PutIntoScene(copy, std::forward<Place>(place)...);
    return part;
  }
}

}  // namespace engine
