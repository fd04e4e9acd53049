#pragma once

#include "game/minigames/match3/screens/BaseBubble.h"

namespace match3 {

// Asks before a level is given up that energy was paid for. It belongs to both match-three games.
class QuitQuestion final : public BaseBubble {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  void Ask(std::function<void()> leave);

  Ref<Button> StayButton, LeaveButton;

 private:
  std::function<void()> _leave;
};

}  // namespace match3
