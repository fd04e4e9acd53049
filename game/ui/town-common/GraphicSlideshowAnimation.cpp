/*
 * Builds one sequence of cross-fades through a list of pictures, from each to the next and from
 * the last back to the first, which can then be looped.
 */
#include "game/ui/town-common/GraphicSlideshowAnimation.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/Tweens.h"
#include "game/core/ext/GraphicsExtensions.h"

namespace ui::town {

COMPONENT(GraphicSlideshowAnimation)

void GraphicSlideshowAnimation::Fields(engine::Fields& f) {
  f("Graphics", _graphics);
  f("Duration", _duration);
  f("Ease", _ease);
  f("Loop", _loop);
  f("PlayOnEnable", _playOnEnable);
}

void GraphicSlideshowAnimation::OnEnable() {
  if (_playOnEnable) Play();
}

void GraphicSlideshowAnimation::Play() {
  Stop();
  ResetAnimation();
  // A single picture would be its own successor and be faded to 0 and to 1 at once.
  if (_graphics.size() < 2) return;

  auto sequence = New<Sequence>();
  float start = 0;
  for (size_t i = 0; i < _graphics.size(); ++i) {
    auto& next = _graphics[(i + 1) % _graphics.size()];
    sequence->Insert(start, FadeTo(_graphics[i], 0, _duration)->SetEase(_ease));
    sequence->Insert(start, FadeTo(next, 1, _duration)->SetEase(_ease));
    // With a duration of 1 and three pictures, the changes begin at 0, 2 and 4, and the sequence
    // ends at 5.
    start += 2 * _duration;
  }
  if (_loop) sequence->SetLoops(Tween::Endless);
  _sequence = sequence;
}

void GraphicSlideshowAnimation::Stop() { Cancel(_sequence); }

void GraphicSlideshowAnimation::ResetAnimation() {
  for (size_t i = 0; i < _graphics.size(); ++i) SetA(*_graphics[i], i == 0 ? 1 : 0);
}

}  // namespace ui::town
