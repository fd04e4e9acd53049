#pragma once

#include "engine/scene/Transform.h"

namespace minigames::rhythm {

class InputHandler;

// Slides the dancer to where the finger points, between two borders, and leans her into it.
class PlayerMover final : public Component {
 public:
  Ref<rhythm::InputHandler> InputHandler;
  Ref<Transform> Left, Right;
  // What leans, so many degrees for each unit a second.
  Ref<Transform> Figure;
  float Lean = 1.1f;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnUpdate() override;

  // Along x in the world.
  void Move(float x);

 private:
  float _target = 0;
};

}  // namespace minigames::rhythm
