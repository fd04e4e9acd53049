/*
 * Poses all targets of a screen by one number, _time, which a tween takes to 1 for showing and to
 * 0 for hiding. GoTo cancels the tween before it, so a change of mind halfway goes on from the
 * pose that was reached.
 */
#include "game/tools/widgets/SlidingScreen.h"

#include "engine/scene/Register.h"
#include "engine/tweens/Tweens.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/ui/zorvik/animation/AnimationTargets.h"

namespace tools::widgets {

COMPONENT(SlidingScreen)

void SlidingScreen::Fields(engine::Fields& f) {
  f("Targets", _targets);
  f("Duration", _duration);
}

void SlidingScreen::PlayShowAnimation(std::function<void()> onComplete) {
  // It may have been designed where it is to be seen in the end.
  SetTime(_time);
  Enable();
  GoTo(1)->SetEase(Ease::OutBack)->OnComplete(this, std::move(onComplete));
}

void SlidingScreen::PlayHideAnimation(std::function<void()> onComplete) {
  GoTo(0)->SetEase(Ease::InCubic)->OnComplete(this, [this, onComplete] {
    // This comes before the callback, so a callback that shows the screen again isn't undone by
    // it.
    Disable();
    TryInvoke(onComplete);
  });
}

void SlidingScreen::SetTime(float time) {
  _time = time;
  for (auto& targets : _targets) targets->ApplyTime(time, true);
}

Ref<Tween> SlidingScreen::GoTo(float time) {
  Cancel(_tween);
  return _tween = Tween::To(Ref(this), &SlidingScreen::Time, &SlidingScreen::SetTime, time, _duration);
}

}  // namespace tools::widgets
