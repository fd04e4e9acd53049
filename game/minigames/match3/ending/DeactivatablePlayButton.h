#pragma once

#include "engine/canvas/Button.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Text.h"

namespace match3 {

// The button that starts a level, with what that costs. It can't be pressed by a player who lacks the energy.
class DeactivatablePlayButton final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  void Setup(int hasEnergy, int needEnergy);

  std::vector<Ref<Text>> ActionPointsTexts;
  // Shown while the energy is short, and while it isn't.
  std::vector<Ref<SceneObject>> DisableObjects, EnableObjects;
  Ref<engine::Button> Button;
};

}  // namespace match3
