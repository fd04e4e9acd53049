#pragma once

#include "engine/scene/Transform.h"
#include "game/minigames/runner/bonuses/BonusActivator.h"

namespace minigames::runner {

class BonusDistributor;

// Shows the robot's powers as a ring of small things: one for each shield, and one for each other kind.
class BonusIndicator final : public Component {
 public:
  struct Icon {
    BonusType Type = BonusType::Magnet;
    Ref<SceneObject> Template;

    void Fields(engine::Fields& f);
  };

  std::vector<Icon> BonusTemplates;
  Ref<BonusDistributor> Bonuses;

  void Fields(engine::Fields& f) override;
  void OnStart() override;

 private:
  struct Shown {
    BonusType Type;
    Ref<SceneObject> Icon;
  };

  void UpdateIndicator(BonusType type);
  void DestroyBonus(BonusType type);
  void Cleanup();
  void UpdatePosition();

  // In the order in which they came.
  std::vector<Shown> _activeBonuses;
};

}  // namespace minigames::runner
