#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Button;
}

namespace minigames::merge {

class CameraView;
class GridDisplayView;
class RewardObtainUiView;

// The views in the game's scene. Each has a line here, and `GameEntity` hands it to its feature.
class SceneConfig final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  Ref<merge::CameraView> CameraView;
  Ref<merge::GridDisplayView> GridDisplayView;
  // Where collected energy flies to: its counter, as seen in the world.
  Ref<Transform> EnergyCollectTarget;
  Ref<merge::RewardObtainUiView> RewardObtainUiView;
  // Back to the town.
  Ref<Button> CloseButton;
};

}  // namespace minigames::merge
