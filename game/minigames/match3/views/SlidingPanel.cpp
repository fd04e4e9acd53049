/*
 * Slides a panel between a hidden height and its place in the layout; either slide cancels the
 * other.
 */
#include "game/minigames/match3/views/SlidingPanel.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/tweens/Tweens.h"

namespace match3 {

void SlidingPanel::Fields(engine::Fields& f) {
  f("AnimationCurve", AnimationCurve);
  f("Duration", Duration);
  f("StartPointY", StartPointY);
}

void SlidingPanel::SlideIn(float delay) {
  Cancel(_slide);
  // Read only once, since later calls may find the panel hidden or on its way.
  if (!_shownY) _shownY = RectOf(*this).AnchoredPosition().y;
  // Set at once, so the panel is out of view during the delay too.
  RectOf(*this).SetAnchoredPosition(AxisY, StartPointY);
  _slide = MoveAnchoredTo(this, AxisY, *_shownY, Duration)->SetEase(AnimationCurve.Start)->SetDelay(delay);
}

void SlidingPanel::SlideOut(float duration) {
  Cancel(_slide);
  _slide = MoveAnchoredTo(this, AxisY, StartPointY, duration)->SetEase(AnimationCurve.End);
}

}  // namespace match3
