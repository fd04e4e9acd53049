/*
 * Plays the transitions between town, screen and sheets. Each state that shows a screen or sheet,
 * or brings one back, starts an animation, at whose end the callback settles it in and names the
 * idle state to follow. Every override runs that of State first.
 */
#include "game/tools/widgets/menus/MenuStates.h"

#include "game/ui/zorvik/screens/fullscreen/ZorvikFullscreen.h"
#include "game/ui/zorvik/screens/popup/ZorvikPopupScreen.h"

namespace tools::widgets {

using core::graph::State;
using ui::zorvik::ZorvikScreen;

COMPONENT(TownState)
COMPONENT(SquareShowState)
COMPONENT(SquareIdleState)
COMPONENT(ErrandsShowState)
COMPONENT(StoryShowState)
COMPONENT(ErrandsBackState)

void TownState::Fields(engine::Fields& f) {
  State::Fields(f);
  f("Door", _door);
  f("Square", _square);
}

void TownState::OnEnter() {
  State::OnEnter();
  _door->PlayForward();
  // The square may not have been shown at all, and then there is nothing to hide. Input is
  // unlocked only once the hiding is over. The callback is a static function, so it needs no
  // OnBehalfOf.
  bool wasOnSquare = _square->ShowTransition()->TransitionValue() > 0;
  if (wasOnSquare) _square->PlayHideAnimation({}, &ZorvikScreen::UnlockInput);
}

void TownState::OnExit() {
  State::OnExit();
  _door->PlayBackward();
}

void SquareShowState::Fields(engine::Fields& f) {
  State::Fields(f);
  f("Square", _square);
}

void SquareShowState::OnEnter() {
  State::OnEnter();
  _square->PlayShowAnimation({}, OnBehalfOf(this, [this] { _square->SettleIn("square_idle"); }));
}

void SquareIdleState::Fields(engine::Fields& f) {
  State::Fields(f);
  f("Square", _square);
}

void SquareIdleState::OnEnter() {
  State::OnEnter();
  // Also the way back from the errands, which switched the square off. It is on again before input
  // is let through.
  _square->Enable();
  ZorvikScreen::UnlockInput();
}

void ErrandsShowState::Fields(engine::Fields& f) {
  State::Fields(f);
  f("Square", _square);
  f("Errands", _errands);
}

void ErrandsShowState::OnEnter() {
  State::OnEnter();
  _errands->PlayShowAnimation({}, OnBehalfOf(this, [this] { _errands->SettleIn("errands_idle"); }));
  // Comes after the start of the animation, since the sheet needs a picture of the square, which
  // must still be on for that.
  _square->Disable();
}

void StoryShowState::Fields(engine::Fields& f) {
  State::Fields(f);
  f("Errands", _errands);
  f("Story", _story);
}

void StoryShowState::OnEnter() {
  State::OnEnter();
  _errands->UnlinkAll();
  _errands->PlayBackAnimation();
  // The backplate and the picture are there already from the errands sheet, so the story neither
  // fades in nor takes another.
  _story->PlayShowAnimation({.FadeInBackplate = false, .TakeSnapshot = false},
                            OnBehalfOf(this, [this] { _story->SettleInOver(_errands, "story_idle"); }));
}

void ErrandsBackState::Fields(engine::Fields& f) {
  State::Fields(f);
  f("Errands", _errands);
}

void ErrandsBackState::OnEnter() {
  State::OnEnter();
  // The sheet was never closed, only moved back, so it ends in the same idle state as when it was
  // first shown.
  _errands->PlayFrontAnimation(true, OnBehalfOf(this, [this] { _errands->SettleIn("errands_idle"); }));
}

}  // namespace tools::widgets
