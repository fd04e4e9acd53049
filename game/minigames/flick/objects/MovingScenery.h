#pragma once

#include "engine/scene/Transform.h"
#include "game/minigames/flick/objects/IInteractive.h"

namespace minigames::flick {

// Spins about z until it is switched off.
class Rotatable final : public Component, public IInteractive {
 public:
  // In turns per second.
  float Speed = 1.7f;

  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

  void Enable() override { SetEnabled(true); }
  void Disable() override { SetEnabled(false); }
};

// Goes round between points, which are told as seen from where it begins.
class MoveBetweenPoints final : public Component {
 public:
  std::vector<Vec3> Points;
  float Speed = 2;

  void Fields(engine::Fields& f) override;
  void OnAwake() override { _startPosition = GetTransform().LocalPosition(); }
  void OnUpdate() override;

 private:
  Vec3 _startPosition{0, 0, 0};
  size_t _pointNumber = 0;
};

}  // namespace minigames::flick
