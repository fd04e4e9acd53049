#pragma once

#include "engine/scene/Component.h"

namespace town {

namespace map {
class EnvironmentView;
}

// What the town's features need of the scene `Tovnik`, which has this once.
class SceneConfig final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  Ref<map::EnvironmentView> EnvironmentView;
  // Where the camera looks when the architect is shown.
  Ref<Transform> ArhitectorFocusPoint;
};

}  // namespace town
