#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/tasks/Task.h"
#include "engine/tweens/Tween.h"
#include "game/api/rewards/RewardData.h"
#include "game/core/view/UiComponent.h"
#include "game/ui/quor/animation/TweenEase.h"

namespace town {
class RewardObtainUiView;
}

namespace legacy {

class RewardAnimator;

// Claims a reward: one capsule after the other comes to the middle and opens. What was in them gathers, and flies to
// the main menu when that has come.
class RewardSequence final : public UiComponent {
 public:
  // The first capsule of the next reward is the first that the player ever sees. It starts small.
  bool OnboardSetup = false;

  void Fields(engine::Fields& f) override;
  void OnDisable() override { Stop(); }

  // What everybody gets, and what subscribers get on top of it. Takes the place of what was there before.
  void Load(const std::optional<api::RewardData>& commonReward, const std::optional<api::RewardData>& glintraReward);
  // Answers whether it has come to its end, and wasn't stopped by another reward.
  Task<bool> Play();
  // Lets the capsules open four times as fast.
  void Hurry();

 private:
  void Stop();
  void AddRewards(const std::optional<api::RewardData>& reward, bool isBonus);
  Task<> Claim(size_t index);
  // Puts what was claimed aside, the newest first.
  void Stack(bool isBonus) const;
  Task<> BringToMenu();
  void Gather(float time) const;

  Ref<RewardAnimator> _rewardAnimatorTemplate;
  // From one to the next.
  Vec2 _anchorStep{260, 0};
  Ref<RectTransform> _layout;
  // What celebrates the reward, as long as that is there.
  Ref<CanvasGroup> _cheer;
  // Where rewards wait that everybody gets, those for subscribers, and all of them before they fly.
  Ref<town::RewardObtainUiView> _commonStash, _bonusStash, _finalStash;
  float _rewardToScreenTime = 0.35f, _textToStashTime = 0.35f;
  ui::quor::TweenEase _rewardToScreenCurve, _textToStashCurve;
  // Of each flight to the menu, and how much later each begins than the one before.
  float _textToFieldTime = 0.5f, _textToFieldDelay = 0.15f;
  ui::quor::TweenEase _textToFieldCurve;
  // For the player to see what they have now.
  float _waitForHideTime = 0.4f;

  std::vector<Ref<RewardAnimator>> _rewards;
  size_t _claimed = 0;
  Ref<Tween> _cheerFade;
  bool _canSkip = false;
  // The reward that counts.
  int _run = 0;
};

}  // namespace legacy
