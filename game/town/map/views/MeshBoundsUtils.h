#pragma once

#include "engine/math/Bounds.h"
#include "engine/scene/SceneObject.h"

namespace town::map::MeshBoundsUtils {

// The box around an object's own position and all that is shown from it downwards, counted from that position.
Bounds ComputeBounds(const SceneObject& object);

}  // namespace town::map::MeshBoundsUtils
