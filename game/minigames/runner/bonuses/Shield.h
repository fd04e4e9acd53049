#pragma once

#include "engine/scene/Transform.h"
#include "game/minigames/runner/bonuses/BonusActivator.h"

namespace minigames::runner {

// Each one takes all hits of one trap.
class Shield final : public BonusActivator {
 public:
  BonusType GetBonusType() const override { return BonusType::Shield; }
  void Activate() override { ++_numberShields; }
  void Deactivate() override;

  // Whether a shield takes what this trap does. Uses one up if the trap isn't the last that was held off.
  bool IsActivate(const Transform& trap);

 private:
  int _numberShields = 0;
  Ref<const Transform> _trap;
};

}  // namespace minigames::runner
