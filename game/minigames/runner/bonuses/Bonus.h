#pragma once

#include "engine/scene/Component.h"
#include "game/minigames/runner/bonuses/BonusActivator.h"

namespace minigames::runner {

// A power on the road. The first robot that touches it while it rides gets it.
class Bonus final : public Component {
 public:
  BonusType Type = BonusType::Magnet;

  void Fields(engine::Fields& f) override { f("Type", Type, FieldOption::EnumByName); }
  void OnStart() override;
};

}  // namespace minigames::runner
