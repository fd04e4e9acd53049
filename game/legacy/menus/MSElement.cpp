/*
 * Decides whether a menu element is there, from the menu's wish and the element's own
 * availability, and moves it between its two poses. The wish outlives a missing feature, so
 * `UpdateAvailability` can bring the element in later.
 */
#include "game/legacy/menus/MSElement.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Tweens.h"
#include "game/ui/zorvik/animation/Targets.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/widgets/HighlightGlow.h"

namespace legacy {

COMPONENT(MSElement)

void MSElement::Fields(engine::Fields& f) {
  f("Type", _type);
  f("Button", _button);
  f("AnimTargets", _animTargets);
  f("Background", _background);
}

void MSElement::OnEnable() {
  if (_button) AddUntilDisabled(_button->Clicked().Subscribe([this] { _clicked.OnNext(); }));
}

void MSElement::Enable() {
  _isWanted = true;
  if (IsAttached()) Owner().SetActive(IsAvailable());
}

void MSElement::Disable() {
  _isWanted = false;
  Owner().SetActive(false);
}

void MSElement::UpdateAvailability() {
  constexpr float TimeToCome = 0.5f;
  if (!_isWanted) return;
  bool isThere = IsAvailable();
  // Without a change nothing happens, so repeated notices don't start the motion again.
  if (isThere == Owner().IsActive()) return;
  Owner().SetActive(isThere);
  if (isThere) GetShowHideTween(Shown, TimeToCome);
}

void MSElement::SetInteractable(bool interactable) {
  UIElement::SetInteractable(interactable);
  if (_button) _button->SetInteractable(interactable);
}

Ref<Tween> MSElement::GetShowHideTween(Pose pose, float time) {
  // Noted even where there are no targets, so `CurrentPose` also holds for elements that don't
  // move.
  _pose = pose;
  // A feature that becomes available doesn't call back its button from a menu that is leaving.
  if (pose == Hidden) _isWanted = false;
  if (!_animTargets) return nullptr;
  // Two tweens on one position would pull against each other.
  Cancel(_movement);
  return _movement =
             MoveAnchoredTo(_animTargets, Vec2(_animTargets->GetValue(pose)), time)->SetEase(_animTargets->Curve());
}

void MSElement::SetInitialAnimationValue() {
  // Unlike hiding with a tween, this leaves the menu's wish as it was.
  _pose = Hidden;
  Cancel(_movement);
  if (_animTargets) _animTargets->ApplyValue(_animTargets->GetValue(Hidden));
}

void MSElement::SetHighlight(bool isOn) { ui::zorvik::SetHighlight(_background, isOn); }

}  // namespace legacy
