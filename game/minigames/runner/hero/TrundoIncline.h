#pragma once

#include "engine/scene/Transform.h"
#include "game/minigames/runner/levels/TypeTurn.h"

namespace minigames::runner {

class HeroTag;

// Leans the robot's body into bends of the road and along its hills, and has it look where it is steered. What stands
// on it follows.
class TrundoIncline final : public Component {
 public:
  // Whose offset from the road's middle tells how it is steered.
  Ref<HeroTag> Hero;
  // In degrees: in a bend, and for one unit to the side in a second.
  float Lean = 5;
  float Yaw = 9;

  void Fields(engine::Fields& f) override;
  void OnStart() override;
  void OnUpdate() override;

 private:
  TypeTurn _turn = TypeTurn::Center;
  float _lastOffset = 0;
  Vec3 _angles{0, 0, 0};
};

}  // namespace minigames::runner
