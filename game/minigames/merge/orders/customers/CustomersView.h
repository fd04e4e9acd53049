#pragma once

#include "engine/animation/AnimatorController.h"
#include "engine/scene/Component.h"

namespace minigames::merge {

// The path behind the board, where customers stand next to each other along x, and look along z.
class CustomersView final : public Component {
 public:
  // What they can do: "Wait", "Walk" with a "WalkSpeed", and "Cheer".
  Ref<AnimatorController> Controller;
  float Size = 2.2f;
  // In units a second.
  float Speed = 6;
  // Who is glad hops.
  float CheerDuration = 1.2f, HopHeight = 0.45f, HopSpeed = 9;

  void Fields(engine::Fields& f) override;
};

}  // namespace minigames::merge
