#pragma once

#include "engine/scene/SceneObject.h"

namespace legacy {

// The ways on which the airplane crosses the map. The points of each are the children of an object.
class AirplanePaths final : public Component {
 public:
  void Fields(engine::Fields& f) override { f("Paths", _paths); }

  // One of them, in either direction.
  std::vector<Vec3> RandomPoints() const;

 private:
  std::vector<Ref<SceneObject>> _paths;
};

}  // namespace legacy
