#pragma once

#include "game/minigames/runner/bonuses/BonusActivator.h"

namespace minigames::runner {

// Has each meal fill more than one box.
class BoxMultiplier final : public TimedBonus {
 public:
  int MaxMultiplier = 2;

  void Fields(engine::Fields& f) override;
  BonusType GetBonusType() const override { return BonusType::BoxMultiplier; }

  int Multiplier() const { return IsActive() ? MaxMultiplier : 1; }
};

}  // namespace minigames::runner
