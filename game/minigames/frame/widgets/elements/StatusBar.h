#pragma once

#include "game/core/view/UiComponent.h"
#include "game/minigames/frame/widgets/elements/LevelRewardView.h"

namespace minigames::frame {

class ProgressBar;

// Shows the number of a level.
class StatusKnob final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void SetLevel(int level);

  Ref<Text> LevelText;
};

// How far the player is on the way from one level of an event to the next, and what waits there.
class StatusBar final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  // The first level has none before it.
  void SetState(int level, bool isFirst, bool isRewardCollected);
  void SetReward(RewardType type, int amount);

  // At the left: the level before, or in its place a picture of what is collected.
  Ref<StatusKnob> PrevLevelKnob;
  Ref<Image> ZeroLevelKnob;
  // At the right: the level with its reward, or without it once that was collected.
  Ref<StatusKnob> RewardKnob, NextLevelKnob;
  Ref<LevelRewardView> Reward;
  Ref<frame::ProgressBar> ProgressBar;
};

}  // namespace minigames::frame
