#pragma once

#include "game/ui/zorvik/screens/base/ZorvikScreen.h"

namespace ui::zorvik {

// The way in which all screens come and go, whatever their movement is.
class MovingScreen : public ZorvikScreen {
 public:
  void OnDisable() override { StopDelayedShow(); }
  // Who waits for it may hold it, and would keep it in memory.
  void OnDestroy() override { _onShown = CloseCallback = {}; }

  void PlayShowAnimation(ShowOptions options = {}, Callback onComplete = {}) final;
  void PlayHideAnimation(HideOptions options = {}, Callback onComplete = {}) final;

  // Goes for another menu that takes its place. The still picture and the tint stay, and nobody is told that it closes.
  virtual void MakeRoom(Callback onGone = {});

 protected:
  // Whatever moves it otherwise lets go of it, as it is about to come or go.
  virtual void PrepareToMove() {}
  // Switches on what is to be seen, or off.
  virtual void SetShown(bool isShown) { isShown ? Enable() : Disable(); }
  // Move it, with its sound, and call back when it has arrived.
  virtual void MoveIn(Callback arrived) = 0;
  virtual void MoveOut(Callback arrived) = 0;
  // What else there is to do when it has gone, before and after its object is switched off.
  virtual void OnGone() {}
  virtual void OnClosed() {}

  // For a screen that didn't arrive.
  void ShowAgain() { PlayShowAnimation(_options, _onShown); }

 private:
  void StopDelayedShow() { ++_delayedShow; }
  // Taking a picture may take so long that the movement would begin with a leap, so it waits two frames.
  Task<> ShowDelayed(int delayedShow);
  void OnArrived();

  ShowOptions _options;
  Callback _onShown;
  int _delayedShow = 0;
};

}  // namespace ui::zorvik
