#pragma once

#include "game/core/graph/State.h"

namespace ui::zorvik {
class MovingScreen;
}

namespace legacy {

class CapsulesRewardScreenUI;

// Lets the player claim what `RewardScreenStatics` has for them, and leads back to where they were: the main screen, or
// a sheet that stays away meanwhile.
class ClaimState : public core::graph::State {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnter() override;

 protected:
  // Nothing for the main screen.
  virtual Ref<ui::zorvik::MovingScreen> Sheet() const;

 private:
  Ref<CapsulesRewardScreenUI> Stage() const;
  void Return();

  // Without one, the stage has capsules.
  std::string _stageTemplate;
  // The sheet's template; none for the main screen.
  std::string _sheetTemplate;
  std::string _returnState = "main_screen_show";
  // Over the town as it is, and not over a blurred picture of it.
  bool _isBare = false;
};

}  // namespace legacy
