#include "game/minigames/runner/bonuses/SpeedBonus.h"

#include "engine/scene/Register.h"
#include "game/minigames/runner/hero/Follower.h"
#include "game/minigames/runner/hero/HeroTag.h"

namespace minigames::runner {

COMPONENT(SpeedBonus)

void SpeedBonus::Fields(engine::Fields& f) {
  TimedBonus::Fields(f);
  f("Hero", Hero);
  f("Speed", Speed);
}

// One that stands at the end of the road stays there.
void SpeedBonus::Accelerate(float by) {
  auto& follower = *Hero->Follower;
  if (follower.IsMoving()) follower.SetVelocity(follower.Velocity() + by);
}

}  // namespace minigames::runner
