#pragma once

#include "engine/scene/SceneObject.h"

namespace town::map {

// A copy of a decor's model has been made.
struct DecorViewEvent {
  std::string AssetKey;
  Ref<SceneObject> Asset;
};

}  // namespace town::map
