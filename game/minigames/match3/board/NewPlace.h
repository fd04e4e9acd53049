#pragma once

#include "engine/scene/Instantiate.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace match3 {

// A new, empty object to put others below.
inline Transform& NewPlace(std::string name, Transform& parent) {
  auto object = New<SceneObject>(std::move(name));
  PutIntoScene(object, &parent);
  return object->GetTransform();
}

}  // namespace match3
