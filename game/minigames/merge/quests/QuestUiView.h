#pragma once

#include "engine/animation/Animator.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/text/Text.h"
#include "engine/tweens/Tween.h"
#include "game/core/view/UiComponent.h"

namespace minigames::merge {

// A quest of the town as a small card: what it brings, and how far it is. When it is done, it asks to be pressed.
class QuestUiView final : public core::UiComponent {
 public:
  Ref<Button> Button;
  Ref<Image> Reward;
  Ref<Text> RewardCount;
  Ref<Image> Fill;
  Ref<Text> Progress;
  Ref<CanvasGroup> CompletedLook;
  // Tells then where a tap leads.
  Ref<CanvasGroup> WayToTown;
  // What makes the card restless once that can be seen.
  Ref<Animator> RewardAnimator;
  // Tells what is to be done, until it is tapped.
  Ref<engine::Button> Bubble;
  Ref<Text> BubbleText;
  float FillDuration = 0.5f, MinFillDuration = 0.1f, AnimTime = 1, ShowHideDuration = 0.35f;

  void Fields(engine::Fields& f) override;

  void Show(float delay);
  void Hide();

  void SetReward(const Ref<Sprite>& picture, int count);
  // Ends when the bar is there.
  Ref<Tween> ShowProgress(int progress, int target);
  void ShowBubble(const std::string& text);
  void HideBubble();
  void ShowCompleted();

 private:
  Ref<Tween> _filling, _showing;
};

}  // namespace minigames::merge
