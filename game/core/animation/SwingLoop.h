#pragma once

#include "engine/tweens/Tween.h"
#include "game/core/animation/Keys.h"

namespace core {

// Swings something between two rotations while it is enabled.
class SwingLoop final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnDisable() override;

  Ref<Transform> Swinging;
  // Angles in degrees.
  Ref<Vector3Keys> Rotations;
  // Of each way, in seconds.
  float Period = 1;

 private:
  Ref<Tween> _tween;
};

}  // namespace core
