#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Camera;
}

namespace minigames::merge {

// Has its camera see the whole board from side to side, however slim the window is, and as large as it can be.
class CameraView final : public Component {
 public:
  // In degrees from top to bottom. That is enough for a picture so wide, as a part of its height.
  float FieldOfView = 20;
  float LeastAspect = 0.46f;
  // On a wide screen, where little else lies above and below the board.
  float WideFieldOfView = 15.8f;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnUpdate() override { Fit(); }

  const Ref<engine::Camera>& Camera() const { return _camera; }

 private:
  void Fit();

  Ref<engine::Camera> _camera;
};

}  // namespace minigames::merge
