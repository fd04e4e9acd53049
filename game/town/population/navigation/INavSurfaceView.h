#pragma once

#include "engine/scene/SceneObject.h"

namespace town::population {

// People may cross any surface, but head only for those to `Walk` on, and new ones appear on those to `Spawn` on.
enum class NavSurfaceRole : uint8_t { None, Walk, Spawn };
BOOST_DESCRIBE_ENUM(NavSurfaceRole, None, Walk, Spawn)

// Marks a piece of the ground that people walk on.
class INavSurfaceView {
 public:
  virtual ~INavSurfaceView() = default;

  virtual NavSurfaceRole Role() const = 0;
  // How likely a random point is to lie here.
  virtual float Weight() const = 0;
  // Its `MeshFilter` has the shape of the surface.
  virtual Ref<engine::SceneObject> SceneObject() const = 0;
};

}  // namespace town::population
