#pragma once

#include "engine/scene/SceneObject.h"

namespace legacy {

// All that is green on the ground, for those who cover it with snow.
class MapGrassView final : public Component {
 public:
  void Fields(engine::Fields& f) override { f("GrassObjects", _grassObjects); }

  const std::vector<Ref<SceneObject>>& GrassObjects() const { return _grassObjects; }

 private:
  std::vector<Ref<SceneObject>> _grassObjects;
};

}  // namespace legacy
