/*
 * Slides a view in or out and keeps one pending callback, which Arrive hands over when the slide
 * ends or the view leaves the scene.
 */
#include "game/town/hud/SlidingView.h"

#include "engine/scene/Register.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/ui/town-common/SimpleShowHideAnimation.h"

namespace town {

COMPONENT(SlidingView)

void SlidingView::Fields(engine::Fields& f) { f("Animation", _animation); }

void SlidingView::OnDisable() {
  // Jumps to the end of the last direction asked for, so a slide that was cut short doesn't leave
  // the view halfway.
  if (_animation) _animation->ApplyTime(_isShowing ? 1 : 0);
  if (!Owner().IsActiveInScene()) Arrive();
}

void SlidingView::PlayShow(Callback completed) {
  _isShowing = true;
  _completed = std::move(completed);
  _animation->PlayShow(OnBehalfOf(this, [this] { Arrive(); }));
}

void SlidingView::PlayHide(Callback completed) {
  _isShowing = false;
  _completed = std::move(completed);
  _animation->PlayHide(OnBehalfOf(this, [this] { Arrive(); }));
}

void SlidingView::CompleteAnimation() { _animation->CompleteAnimation(true); }

void SlidingView::ResetToHide() {
  _isShowing = false;
  // Dropped before the animation is completed, so that whatever completing sets off finds nothing
  // to call.
  _completed = nullptr;
  _animation->CompleteAnimation(false);
  _animation->ResetToHide();
}

// The field is emptied before the call, so a callback runs once at most and may itself start a new
// slide that stores its own.
void SlidingView::Arrive() { TryInvoke(std::exchange(_completed, nullptr)); }

}  // namespace town
