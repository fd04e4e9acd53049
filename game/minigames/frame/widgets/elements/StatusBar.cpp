/*
 * Switches the knobs at both ends of a level bar and hands the reward on to its view. Of the two
 * at each end exactly one is active, the left by isFirst and the right by isRewardCollected.
 * SetState leaves the bar itself alone.
 */
#include "game/minigames/frame/widgets/elements/StatusBar.h"

#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/minigames/frame/widgets/elements/ProgressBar.h"

namespace minigames::frame {

COMPONENT(StatusKnob)
COMPONENT(StatusBar)

void StatusKnob::Fields(engine::Fields& f) { f("LevelText", LevelText); }

// The lower bound covers the first level, whose hidden previous knob is given 1 - 1 = 0.
void StatusKnob::SetLevel(int level) { LevelText->SetText(std::to_string(std::max(level, 1))); }

void StatusBar::Fields(engine::Fields& f) {
  f("PrevLevelKnob", PrevLevelKnob);
  f("ZeroLevelKnob", ZeroLevelKnob);
  f("RewardKnob", RewardKnob);
  f("NextLevelKnob", NextLevelKnob);
  f("Reward", Reward);
  f("ProgressBar", ProgressBar);
}

void StatusBar::SetState(int level, bool isFirst, bool isRewardCollected) {
  PrevLevelKnob->Owner().SetActive(!isFirst);
  PrevLevelKnob->SetLevel(level - 1);
  ZeroLevelKnob->Owner().SetActive(isFirst);
  RewardKnob->Owner().SetActive(!isRewardCollected);
  RewardKnob->SetLevel(level);
  NextLevelKnob->Owner().SetActive(isRewardCollected);
  NextLevelKnob->SetLevel(level);
}

void StatusBar::SetReward(RewardType type, int amount) {
  Reward->SetRewardType(type);
  Reward->SetAmount(amount);
}

}  // namespace minigames::frame
