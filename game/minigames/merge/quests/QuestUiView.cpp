/*
 * Draws the quest card: its reward, progress bar, hint bubble and finished look. It keeps the
 * tweens of the card and the bar so that a new one can replace the old, and ShowProgress returns
 * its tween so that the caller can wait for it before calling ShowCompleted.
 */
#include "game/minigames/merge/quests/QuestUiView.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"

namespace minigames::merge {

COMPONENT(QuestUiView)

void QuestUiView::Fields(engine::Fields& f) {
  f("Button", Button);
  f("Reward", Reward);
  f("RewardCount", RewardCount);
  f("Fill", Fill);
  f("Progress", Progress);
  f("CompletedLook", CompletedLook);
  f("WayToTown", WayToTown);
  f("RewardAnimator", RewardAnimator);
  f("Bubble", Bubble);
  f("BubbleText", BubbleText);
  f("FillDuration", FillDuration);
  f("MinFillDuration", MinFillDuration);
  f("AnimTime", AnimTime);
  f("ShowHideDuration", ShowHideDuration);
}

void QuestUiView::Show(float delay) {
  Cancel(_showing);
  Owner().SetActive(true);
  GetTransform().SetLocalScale(Vec3(0));
  // The orders beside it make room as it grows.
  _showing = ScaleTo(this, 1, ShowHideDuration)->SetEase(Ease::OutBack)->SetDelay(delay)->OnUpdate(this, [this] {
    GetRect().MarkLayoutDirty();
  });
}

void QuestUiView::Hide() {
  // Otherwise a Show still waiting out its delay would go on growing the hidden card.
  Cancel(_showing);
  Owner().SetActive(false);
}

void QuestUiView::SetReward(const Ref<Sprite>& picture, int count) {
  Reward->SetSprite(picture);
  Reward->SetEnabled(bool(picture));
  RewardCount->Owner().SetActive(count > 0);
  RewardCount->SetText(std::to_string(count));
}

Ref<Tween> QuestUiView::ShowProgress(int progress, int target) {
  Progress->SetText(fmt::format("{}/{}", progress, target));
  // A target below 1 counts as full, which also avoids dividing by zero.
  float share = target < 1 ? 1 : std::clamp(float(progress) / float(target), 0.0f, 1.0f);
  // Time goes with the distance: from 0 to 0.9 takes 0.45 seconds at the defaults, while 0.9 to 1
  // would take 0.05 and is raised to 0.1.
  float duration = std::max(MinFillDuration, FillDuration * std::abs(share - Fill->FillAmount()));
  Cancel(_filling);
  return _filling = FillTo(Fill, share, duration);
}

void QuestUiView::ShowCompleted() {
  HideBubble();
  for (auto& look : {CompletedLook, WayToTown}) {
    look->Owner().SetActive(true);
    // Transparent from the start, so that the fades below begin from nothing.
    look->Alpha = 0;
  }
  // Both fades run together, and the animator starts only after them.
  New<Sequence>()
      ->Append(FadeTo(CompletedLook, 1, AnimTime))
      ->Join(FadeTo(WayToTown, 1, AnimTime))
      ->OnComplete(this, [this] { RewardAnimator->SetEnabled(true); });
}

void QuestUiView::ShowBubble(const std::string& text) {
  BubbleText->SetText(text);
  Bubble->Owner().SetActive(true);
  auto& place = Bubble->GetTransform();
  // A HideBubble still running would pull the scale back to 0 against the new tween.
  KillTweens(&place);
  place.SetLocalScale(Vec3(0));
  ScaleTo(&place, 1, 0.2f)->SetEase(Ease::OutBack);
}

void QuestUiView::HideBubble() {
  auto& place = Bubble->GetTransform();
  KillTweens(&place);
  // Shrinks from whatever scale it has now; the bubble's object stays active at scale 0.
  ScaleTo(&place, 0, 0.15f);
}

}  // namespace minigames::merge
