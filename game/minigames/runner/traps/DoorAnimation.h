#pragma once

#include "game/minigames/runner/traps/ButtonCollisionTrigger.h"

namespace minigames::runner {

// A gate across the road. It opens to who has driven over the button of its colour; anyone else loses boxes to its
// bars. Either way it falls apart as the robot comes through.
class DoorAnimation final : public Component {
 public:
  GrillButtonType CorrectButton = GrillButtonType::Blue;
  // What swings open or falls, and the part that knocks boxes off.
  std::vector<Ref<Transform>> Wings;
  Ref<Transform> Bars;

  void Fields(engine::Fields& f) override;
  void OnStart() override;

 private:
  void Open();
  void PlayDestruction();
};

}  // namespace minigames::runner
