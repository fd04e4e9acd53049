/*
 * Slides the answer button in and out. Showing and hiding both go through CreateTween, which
 * replaces the one tween and starts from wherever the button is now. Key 0 of the position keys is
 * the hidden place and key 1 the shown one, and the object is switched off once the way to the
 * hidden place is done.
 */
#include "game/town/dialogues/DialogueActionButton.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "engine/tweens/Tweens.h"
#include "game/town/dialogues/ElementSlot.h"
#include "game/ui/quor/common/UiButton.h"

namespace town::dialogues {

COMPONENT(DialogueActionButton)

void DialogueActionButton::Fields(engine::Fields& f) {
  f("Button", _button);
  f("Text", _text);
  f("Element", Element);
  f("MessageLook", _messageLook);
  f("ArrowLook", _arrowLook);
  f("PositionKeys", _positionKeys);
  f("ShowDuration", _showDuration);
  f("ShowEase", _showEase);
  f("HideDuration", _hideDuration);
  f("HideEase", _hideEase);
  f("Overshoot", _overshoot);
}

Observable<> DialogueActionButton::Clicked() const { return _button->Clicked(); }

void DialogueActionButton::SetText(std::string_view text) { _text->SetText(text); }

void DialogueActionButton::SetButtonType(network::ButtonType type) {
  for (auto& part : _messageLook) part->SetActive(type == network::ButtonType::MESSAGE);
  for (auto& part : _arrowLook) part->SetActive(type == network::ButtonType::ARROW);
}

void DialogueActionButton::PlayShow() {
  Owner().SetActive(true);
  CreateTween(1, _showDuration, _showEase);
}

void DialogueActionButton::PlayHide() {
  CreateTween(0, _hideDuration, _hideEase);
  _tween->OnComplete(this, [this] { Owner().SetActive(false); });
}

void DialogueActionButton::ResetToHide() {
  Cancel(_tween);
  GetRect().SetAnchoredPosition(_positionKeys->Get(0));
  Owner().SetActive(false);
  Element->Show(nullptr);
}

// A button that was stopped half-way returns in half the time, and swings half as far.
void DialogueActionButton::CreateTween(int key, float duration, const ui::quor::TweenEase& ease) {
  // A hide under way has to be stopped first, or it would go on to switch off a button that is
  // shown again.
  Cancel(_tween);
  Vec2 target = _positionKeys->Get(key);
  float wholeWay = glm::distance(_positionKeys->Get(0), _positionKeys->Get(1));
  // With keys 100 apart and 25 still to go, the factor is 0.25, so a duration of 0.3 becomes
  // 0.075. Keys in the same place give 0 instead of a division by zero.
  float factor = wholeWay > 0 ? glm::distance(GetRect().AnchoredPosition(), target) / wholeWay : 0;
  _tween = MoveAnchoredTo(Ref<Component>(this), target, factor * duration)->SetEase(ease, factor * _overshoot);
}

}  // namespace town::dialogues
