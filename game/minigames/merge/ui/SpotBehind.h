#pragma once

#include "engine/canvas/RectTransform.h"
#include "engine/scene/Transform.h"

namespace engine {
class Camera;
}

namespace minigames::merge {

// Keeps its object in the world right behind something on the canvas, so that things of the board can fly there and
// come from there.
class SpotBehind final : public Component {
 public:
  Ref<RectTransform> Seen;
  Ref<engine::Camera> Camera;
  // From where the camera begins to see.
  float Distance = 40;

  void Fields(engine::Fields& f) override;
  void OnLateUpdate() override;
};

}  // namespace minigames::merge
