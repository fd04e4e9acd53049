/*
 * Adds `Speed` to the follower's velocity when the power begins and takes the same amount off when
 * it ends, each time only if the follower is moving.
 */
#pragma once

#include "game/minigames/runner/bonuses/BonusActivator.h"

namespace minigames::runner {

class HeroTag;

// Has the robot ride faster.
class SpeedBonus final : public TimedBonus {
 public:
  Ref<HeroTag> Hero;
  float Speed = 1.5f;

  void Fields(engine::Fields& f) override;
  BonusType GetBonusType() const override { return BonusType::SpeedBonus; }

 private:
  void Begin() override { Accelerate(Speed); }
  void End() override { Accelerate(-Speed); }
  void Accelerate(float by);
};

}  // namespace minigames::runner
