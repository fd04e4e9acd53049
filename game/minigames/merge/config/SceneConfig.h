#pragma once

#include "engine/scene/Component.h"

namespace minigames::merge {

class CameraView;
class GridDisplayView;

// The views in the game's scene. Each has a line here, and `GameEntity` hands it to its feature.
class SceneConfig final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  Ref<merge::CameraView> CameraView;
  Ref<merge::GridDisplayView> GridDisplayView;
};

}  // namespace minigames::merge
