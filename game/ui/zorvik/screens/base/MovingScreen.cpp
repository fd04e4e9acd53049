/*
 * Runs the steps of coming and going in a fixed order, and leaves the movement itself to derived
 * classes. Showing locks the input if asked, begins to load, takes the picture and moves in, at
 * once or two frames later; arrival then shows the content and calls back. Hiding ends a show that
 * still waits.
 */
#include "game/ui/zorvik/screens/base/MovingScreen.h"

namespace ui::zorvik {

COMPONENT(MovingScreen)

void MovingScreen::PlayShowAnimation(ShowOptions options, Callback onComplete) {
  // Kept because `ShowDelayed` reads them frames later, and `ShowAgain` uses them once more.
  _options = options;
  _onShown = std::move(onComplete);
  StopDelayedShow();
  KeepEnabled();
  if (options.LockInput) LockInput();
  PrepareToMove();
  if (AutoEnableOnShow) SetShown(true);
  LoadContent(options.LoadContent);

  EnableSnapshot(options.TakeSnapshot);
  if (UsesDeferredShow()) {
    ShowDelayed(_delayedShow);
    return;
  }
  if (options.FadeInBackplate) ShowUnderlay();
  MoveIn(OnBehalfOf(this, [this] { OnArrived(); }));
}

Task<> MovingScreen::ShowDelayed(int delayedShow) {
  co_await DelayFrames(1);
  // Each show, hide or switching off raises the number, so an older wait finds another one here
  // and gives up. It is checked after both pauses, as either may bring a change.
  if (delayedShow != _delayedShow) co_return;
  if (_options.FadeInBackplate) ShowUnderlay();
  co_await DelayFrames(1);
  if (delayedShow == _delayedShow) MoveIn(OnBehalfOf(this, [this] { OnArrived(); }));
}

void MovingScreen::OnArrived() {
  ShowLoadedContent();
  SetInteractable(true);
  // It may show the next screen, or this one again.
  TryInvoke(std::exchange(_onShown, {}));
}

void MovingScreen::PlayHideAnimation(HideOptions options, Callback onComplete) {
  StopDelayedShow();
  if (options.LockInput) LockInput();
  PrepareToMove();
  if (options.FadeOutBackplate) HideUnderlay();
  auto arrived = OnBehalfOf(this, [this, options, onComplete = std::move(onComplete)] {
    if (IsReady()) OnGone();
    if (options.DisableSnapshot) DisableSnapshot();
    if (AutoDisableOnHide) SetShown(false);
    OnClosed();
    TryInvoke(onComplete);
  });
  // A screen that isn't ready skips the movement and `OnGone`, but is still switched off as its
  // settings say, and the caller is told.
  IsReady() ? MoveOut(arrived) : arrived();
}

void MovingScreen::MakeRoom(Callback onGone) {
  SetCloseCallback({});
  PlayHideAnimation({.FadeOutBackplate = false, .DisableSnapshot = false}, std::move(onGone));
}

}  // namespace ui::zorvik
