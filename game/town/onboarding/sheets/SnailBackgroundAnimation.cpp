/*
 * Slides the component between two keys whenever it is enabled, and puts it back on the first when
 * it is disabled.
 */
#include "game/town/onboarding/sheets/SnailBackgroundAnimation.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Tweens.h"

namespace town::onboarding {

COMPONENT(SnailBackgroundAnimation)

void SnailBackgroundAnimation::Fields(engine::Fields& f) {
  f("Keys", _keys);
  f("Duration", _duration);
  f("Ease", _ease);
}

void SnailBackgroundAnimation::OnEnable() {
  // Cancels a slide still running and returns to key 0, so the new one covers the whole way.
  Stop();
  _tween = MoveAnchoredTo(Ref<Component>(this), _keys->Get(1), _duration)->SetEase(_ease);
}

void SnailBackgroundAnimation::Stop() {
  Cancel(_tween);
  if (_keys) GetRect().SetAnchoredPosition(_keys->Get(0));
}

}  // namespace town::onboarding
