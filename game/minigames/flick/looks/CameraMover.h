#pragma once

#include "engine/scene/Transform.h"

namespace minigames::flick {

// Keeps all of the play in the picture, however slim the screen is, and gives the camera a kick after each swipe.
class CameraMover final : public Component {
 public:
  // How wide the picture is at least where groceries fly, which is so far away.
  float Width = 9.6f, Distance = 42.2f;
  // In degrees from top to bottom, where that is enough.
  float FieldOfView = 26;

  float MovePower = 0.22f, MoveTime = 0.08f, RemoveTime = 0.3f;

  void Fields(engine::Fields& f) override;
  void OnAwake() override { _startPosition = GetTransform().LocalPosition(); }
  void OnUpdate() override;

 private:
  void Fit();
  void Kick(Vec2 way);

  Vec3 _startPosition{0, 0, 0};
};

}  // namespace minigames::flick
