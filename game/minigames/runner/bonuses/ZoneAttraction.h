#pragma once

#include "game/minigames/runner/bonuses/BonusActivator.h"

namespace minigames::runner {

// A magnet: pulls in all meals that come into its zone, which is the trigger on its object.
class ZoneAttraction final : public TimedBonus {
 public:
  void OnStart() override;
  BonusType GetBonusType() const override { return BonusType::Magnet; }

 private:
  // Also those that are in there already.
  void Begin() override;
};

}  // namespace minigames::runner
