/*
 * Hands the staged rewards to a sequence, plays it and reports the end. Load has to come before
 * the claim, since it fills what the claim plays.
 */
#include "game/legacy/rewards/claim/CapsulesRewardScreenUI.h"

#include "game/legacy/rewards/claim/RewardScreenStatics.h"
#include "game/legacy/rewards/claim/RewardSequence.h"
#include "game/ui/zorvik/common/UIButton.h"

namespace legacy {

COMPONENT(CapsulesRewardScreenUI)

void CapsulesRewardScreenUI::Fields(engine::Fields& f) {
  ZorvikScreenUI::Fields(f);
  f("Sequence", _sequence);
  f("SkipButton", _skipButton);
}

void CapsulesRewardScreenUI::OnEnable() {
  ZorvikScreenUI::OnEnable();
  AddUntilDisabled(_skipButton->Clicked().Subscribe([this] { _sequence->Hurry(); }));
}

void CapsulesRewardScreenUI::Load(Callback onComplete) {
  auto& staged = The<RewardScreenStatics>();
  // Exchanging empties the stage, so the same reward can't be loaded twice.
  _sequence->Load(std::exchange(staged.CommonReward, {}), std::exchange(staged.GlintraReward, {}));
  TryInvoke(onComplete);
}

Task<> CapsulesRewardScreenUI::Claim(Callback onComplete) {
  // If Play gives false, neither callback runs and the staged one stays where it is.
  if (!co_await _sequence->Play()) co_return;
  // Taken out before the first callback runs, so that one which stages another claim keeps its own
  // OnComplete.
  auto staged = std::exchange(The<RewardScreenStatics>().OnComplete, {});
  TryInvoke(onComplete);
  TryInvoke(staged);
}

void CapsulesRewardScreenUI::OnboardSetup(bool isFirst) { _sequence->OnboardSetup = isFirst; }

}  // namespace legacy
