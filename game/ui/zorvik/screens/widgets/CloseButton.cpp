/*
 * Turns two transitions into the look of a button: one value drives its scale, the other the shape
 * of its sign. Each update of either leads to ApplyLook, which reads both values through their
 * curves and sets everything anew. The wrapper for the menus starts it hidden and as a cross, runs
 * the current close action on a click, and chooses between jumping and playing.
 */
#include "game/ui/zorvik/screens/widgets/CloseButton.h"

#include "engine/math/Mix.h"
#include "engine/scene/Register.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/ui/zorvik/animation/Targets.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/transitions/ZorvikTransition.h"

namespace ui::zorvik {

COMPONENT(CloseButton)
COMPONENT(CloseButtonUI)

void CloseButton::Fields(engine::Fields& f) {
  CommonButton::Fields(f);
  f("ShowTransition", _showTransition);
  f("IconTransition", _iconTransition);
  f("ShowCurve", _showCurve);
  f("IconCurve", _iconCurve);
  f("AnimationTargets", _animationTargets);
  f("CrossStrokeSize", _crossStrokeSize);
  f("ArrowStrokeSize", _arrowStrokeSize);
}

void CloseButton::OnAwake() {
  CommonButton::OnAwake();
  Init();
}

// Also for one that was never seen yet.
void CloseButton::Init() {
  for (auto& transition : {_showTransition, _iconTransition}) transition->Init();
}

void CloseButton::OnEnable() {
  // Updates are heard only while the button is enabled.
  for (auto& transition : {_showTransition, _iconTransition}) {
    AddUntilDisabled(transition->Updated().Subscribe([this] { ApplyLook(); }));
  }
  // Catches up with values that changed while nobody was listening.
  ApplyLook();
}

void CloseButton::Put(const Ref<ZorvikTransition>& transition, float value) {
  // The wrapper may set a value in its own OnAwake, before this button has had its turn, and
  // SetValue needs the tween. Doing it again changes nothing.
  Init();
  transition->SetValue(value);
  // Applied directly, since a button that isn't enabled has no subscription that would do it.
  ApplyLook();
}

void CloseButton::PlayShowAnimation(Callback onComplete) { _showTransition->PlayForward(false, std::move(onComplete)); }
void CloseButton::PlayHideAnimation(Callback onComplete) {
  _showTransition->PlayBackward(false, std::move(onComplete));
}
void CloseButton::PlayToArrowAnimation(Callback onComplete) {
  _iconTransition->PlayForward(false, std::move(onComplete));
}
void CloseButton::PlayToCrossAnimation(Callback onComplete) {
  _iconTransition->PlayBackward(false, std::move(onComplete));
}

void CloseButton::ApplyLook() {
  float scale = _showCurve.At(_showTransition->TransitionValue());
  GetRect().SetLocalScale({scale, scale, 1});

  float arrow = _iconCurve.At(_iconTransition->TransitionValue());
  // A curve may swing beyond its ends, which is fine for the places of the strokes but not for
  // their size. With widths of 18 and 12, 0.5 gives 15, and 1.2 stays at 12 instead of shrinking
  // to 10.8.
  Vec2 size = Mix(_crossStrokeSize, _arrowStrokeSize, std::clamp(arrow, 0.0f, 1.0f));
  for (auto& stroke : _animationTargets) {
    // The unclamped value goes to the poses.
    stroke->ApplyTime(arrow, true);
    stroke->GetRect().SetSize(size);
  }
}

void CloseButtonUI::Fields(engine::Fields& f) {
  f("CloseButton", _closeButton);
  f("AutoEnable", _autoEnable);
  f("AutoDisable", _autoDisable);
}

void CloseButtonUI::OnAwake() {
  SetInteractable(true);
  _closeButton->SetHidden();
  _closeButton->SetCross();
}

void CloseButtonUI::OnEnable() {
  AddUntilDisabled(_closeButton->Button()->Clicked().Subscribe([this] {
    // The action is looked up at the click, so a menu can replace it without a new subscription.
    if (IsInteractable()) TryInvoke(_closeClickAction);
  }));
}

void CloseButtonUI::Show(bool immediate) {
  if (_autoEnable) Enable();
  immediate ? _closeButton->SetShown() : _closeButton->PlayShowAnimation();
}

void CloseButtonUI::Hide(bool immediate, Callback onComplete) {
  auto hidden = [this, onComplete = std::move(onComplete)] { OnHidden(onComplete); };
  // The animated way ends in the same OnHidden as the immediate one, only later.
  if (!immediate) return _closeButton->PlayHideAnimation(OnBehalfOf(this, std::move(hidden)));
  _closeButton->SetHidden();
  hidden();
}

void CloseButtonUI::OnHidden(const Callback& onComplete) {
  // Switching off comes before the callback. If the callback shows the button again, that isn't
  // undone here.
  if (_autoDisable) Disable();
  TryInvoke(onComplete);
}

void CloseButtonUI::ToCross(bool immediate) {
  immediate ? _closeButton->SetCross() : _closeButton->PlayToCrossAnimation();
}

void CloseButtonUI::ToArrow(bool immediate) {
  immediate ? _closeButton->SetArrow() : _closeButton->PlayToArrowAnimation();
}

}  // namespace ui::zorvik
