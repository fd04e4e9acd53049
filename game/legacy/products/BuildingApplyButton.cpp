/*
 * Moves and scales a button between a hidden place and a raised one, and lets clicks through only
 * when it is not under way. Go starts each trip, shutting clicks off, and the end of the trip
 * turns them on again. Setup has to come first, since the other steps use its two places.
 */
#include "game/legacy/products/BuildingApplyButton.h"

#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"

namespace legacy {

COMPONENT(BuildingApplyButton)

namespace {

// Shares of the default scale: the button grows from a quarter to full size, then pulses between 1
// and 0.95.
constexpr float Hidden = 0.25f, Pulsing = 0.95f;
constexpr float PulseTime = 0.4f;

}  // namespace

void BuildingApplyButton::Fields(engine::Fields& f) { f("AnimationTime", _animationTime); }

void BuildingApplyButton::OnAwake() { _defaultScale = GetTransform().LocalScale(); }

void BuildingApplyButton::Click() {
  if (_isInteractable) _clicked.OnNext();
}

void BuildingApplyButton::Setup(Vec3 origin, Vec3 raise) {
  _origin = origin;
  _raise = raise;
}

Ref<Tween> BuildingApplyButton::Go(Vec3 position, float scale) {
  _isInteractable = false;
  // Otherwise the old tween, perhaps the endless pulse, would pull at the same transform.
  Cancel(_tween);
  _tween = New<Sequence>()
               ->Append(MoveTo(this, position, _animationTime))
               ->Join(ScaleTo(this, _defaultScale * scale, _animationTime));
  return _tween;
}

void BuildingApplyButton::PlayShowAnimation() {
  GetTransform().SetLocalScale(_defaultScale * Hidden);
  Go(_raise, 1)->OnComplete(this, [this] {
    _isInteractable = true;
    // Kept in the same field as the trips, so that the next Go or Disable can end it.
    _tween = ScaleTo(this, _defaultScale * Pulsing, PulseTime)
                 ->SetEase(Ease::InOutQuad)
                 ->SetLoops(Tween::Endless, Tween::Loop::BackAndForth);
  });
}

void BuildingApplyButton::PlayHideAnimation() {
  Go(_origin, Hidden)->OnComplete(this, [this] {
    _isInteractable = true;
    Disable();
  });
}

void BuildingApplyButton::Enable() {
  Owner().SetActive(true);
  GetTransform().SetPosition(_origin);
}

void BuildingApplyButton::Disable() {
  Cancel(_tween);
  GetTransform().SetPosition(_origin);
  Owner().SetActive(false);
}

}  // namespace legacy
