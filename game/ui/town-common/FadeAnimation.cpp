/*
 * Fades a list of graphics between their own start and end alphas, all beginning together. Play
 * remembers the state last asked for and ignores a repeated request, while ResetAnimation sets the
 * alphas directly.
 */
#include "game/ui/town-common/FadeAnimation.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/Tweens.h"
#include "game/core/ext/GraphicsExtensions.h"

namespace ui::town {

COMPONENT(FadeAnimation)

void FadeParams::Fields(engine::Fields& f) {
  f("Graphic", Graphic);
  f("StartAlpha", StartAlpha);
  f("EndAlpha", EndAlpha);
  f("Duration", Duration);
  f("Ease", Ease);
}

void FadeAnimation::Fields(engine::Fields& f) {
  f("Fades", _fades);
  f("FadeInOnEnable", _fadeInOnEnable);
}

void FadeAnimation::OnEnable() {
  if (!_fadeInOnEnable) return;
  ResetAnimation(false);
  Play(true);
}

// Ends at the state last asked for, or hidden if there was none, and forgets it, so the next Play
// isn't taken for a repetition.
void FadeAnimation::OnDisable() { ResetAnimation(std::exchange(_isVisible, std::nullopt).value_or(false)); }

void FadeAnimation::Play(bool isVisible) {
  if (_isVisible == isVisible) return;
  _isVisible = isVisible;
  Cancel(_sequence);
  auto sequence = New<Sequence>();
  for (auto& fade : _fades) {
    // Each fade is inserted at 0, so the sequence lasts as long as its longest fade.
    sequence->Insert(
        0, FadeTo(fade.Graphic, isVisible ? fade.EndAlpha : fade.StartAlpha, fade.Duration)->SetEase(fade.Ease));
  }
  _sequence = sequence;
}

void FadeAnimation::ResetAnimation(bool toComplete) {
  Cancel(_sequence);
  for (auto& fade : _fades) SetA(*fade.Graphic, toComplete ? fade.EndAlpha : fade.StartAlpha);
}

}  // namespace ui::town
