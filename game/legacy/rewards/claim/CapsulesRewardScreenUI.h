#pragma once

#include "engine/tasks/Task.h"
#include "game/ui/zorvik/screens/base/ZorvikScreenUI.h"

namespace ui::zorvik {
class UIButton;
}

namespace legacy {

class RewardSequence;

// The stage on which the player claims what `RewardScreenStatics` has for them. A tap anywhere hurries it.
class CapsulesRewardScreenUI final : public ui::zorvik::ZorvikScreenUI {
 public:
  static constexpr std::string_view Template = "legacy/rewards/Claim";

  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void Load(Callback onComplete) override;

  // Calls back when everything has arrived, and then whoever has staged it.
  void PlayClaimAnimation(Callback onComplete) { Claim(std::move(onComplete)); }
  // The next reward is the player's first.
  void OnboardSetup(bool isFirst);

 private:
  Task<> Claim(Callback onComplete);

  Ref<RewardSequence> _sequence;
  Ref<ui::zorvik::UIButton> _skipButton;
};

}  // namespace legacy
