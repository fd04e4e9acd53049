#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/SceneObject.h"

namespace town::map {

// What a district stands on: the ground, or a platform on the shore or in the river.
class PlatformView final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  // The shore runs through the column 0, and the river lies in those below. Without a spot nothing is shown.
  void UpdateForCoord(std::optional<IntVec2> spot, bool isWaterEnabled);

 private:
  std::vector<Ref<SceneObject>> _platforms;
  Ref<SceneObject> _groundShadow;
  Ref<SceneObject> _tideShadow;
  Ref<SceneObject> _waterShadow;
};

}  // namespace town::map
