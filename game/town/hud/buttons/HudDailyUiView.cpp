/*
 * Poses a speech bubble by a single number, 0 for hidden and 1 for shown. Tweens feed it to
 * ApplyTime, which blends two key poses, and a new tween cancels the one before. The daily view
 * adds its bubbles to the button and offers a debug option that shows one at random.
 */
#include "game/town/hud/buttons/HudDailyUiView.h"

#include "engine/random/Random.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Tweens.h"
#include "game/core/debug/DebugPanelWrapper.h"

namespace town {

COMPONENT(HudDailyUiBubbleView)
COMPONENT(HudDailyUiView)

void HudDailyUiBubbleView::Fields(engine::Fields& f) {
  f("Button", Button);
  f("AnimatedRect", _animatedRect);
  f("PositionKeys", _positionKeys);
  f("ShowEase", _showEase);
  f("ShowDuration", _showDuration);
  f("HideEase", _hideEase);
  f("HideDuration", _hideDuration);
}

void HudDailyUiBubbleView::OnDisable() { Cancel(_tween); }

Ref<Tween> HudDailyUiBubbleView::Play(float from, float to, float duration, const ui::quor::TweenEase& ease) {
  constexpr float Overshoot = 0.8f;
  // Two live tweens would both write the pose, so the old one goes first.
  Cancel(_tween);
  _tween = Tween::FromTo(this, from, to, duration, [this](float time) { ApplyTime(time); })->SetEase(ease, Overshoot);
  return _tween;
}

void HudDailyUiBubbleView::ApplyTime(float time) {
  // PlayHide starts from here: a bubble tapped at 0.4 shrinks from 0.4 and doesn't jump to 1
  // first.
  _time = time;
  Vec4 pose = Mix(_positionKeys->Get(0), _positionKeys->Get(1), time);
  // Off at exactly 0, and also if an ease dips below it.
  _animatedRect->Owner().SetActive(time > 0);
  _animatedRect->SetAnchoredPosition({pose.x, pose.y});
  _animatedRect->SetLocalAngles({0, 0, pose.z});
  _animatedRect->SetLocalScale(Vec3(pose.w));
}

void HudDailyUiView::Fields(engine::Fields& f) {
  HudButtonUiView::Fields(f);
  f("GiftBubble", GiftBubble);
  f("NewMissionBubble", NewMissionBubble);
  f("PromocodeBubble", PromocodeBubble);
}

void HudDailyUiView::OnEnable() {
  HudButtonUiView::OnEnable();
  auto debug = AddUntilDisabled(New<DebugPanelWrapper>());
  // The wrapper is captured by reference, since a Ref inside its own option would make it keep
  // itself alive.
  auto showBubble = [this, &debug = *debug] {
    debug.HideDebugPanel();
    std::array bubbles{NewMissionBubble, GiftBubble, PromocodeBubble};
    // The index has to be 0 to 2, so this counts on Int leaving out its upper bound.
    bubbles[size_t(The<Random>().Int(0, int(bubbles.size())))]->PlayShow();
  };
  debug->AddOption("ShowBubble", showBubble, "DailyHUD");
}

}  // namespace town
