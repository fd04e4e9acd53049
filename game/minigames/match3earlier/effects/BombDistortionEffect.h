#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Camera;
}

namespace minigames::match3earlier {

// A wave that bends what is seen behind it, from the moment it is enabled.
class BombDistortionEffect final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnDisable() override;

  bool IsSpreading() const { return Progress() < 1; }
  // Its middle in the camera's picture, from 0 to 1; how far it has come and how far it pushes, in heights of that.
  Vec4 WaveIn(const engine::Camera& camera) const;

  // In units of the world.
  float Reach = 4, Push = 0.35f;
  float Duration = 0.45f;

 private:
  float Progress() const;

  double _start = 0;
};

}  // namespace minigames::match3earlier
