#pragma once

#include "engine/base/Runtime.h"
#include "engine/streams/Subject.h"

namespace engine {

// The running program as the player's system sees it: in front of others or not, put away, asked to end.
class Application final : public Module {
 public:
  Application();

  // Tells true when the player turns to the game, false when to something else.
  Observable<bool> FocusChanged() const { return _focusChanged; }
  bool IsFocused() const { return _isFocused; }

  // Tells true when the game is put away, and false in the first frame after it came back. No frames run in between and
  // the player may never come back, so this is the time to store what must last.
  Observable<bool> PauseChanged() const { return _pauseChanged; }
  bool IsPaused() const { return _isPaused; }

  // Tells that the game ends, while everything is still there.
  Observable<> Ending() const { return _ending; }
  // Ends the game after this frame.
  void Quit() { _isQuitting = true; }
  bool IsQuitting() const { return _isQuitting; }

  int TargetFrameRate() const { return _targetFrameRate; }
  void SetTargetFrameRate(int framesPerSecond) { _targetFrameRate = std::max(1, framesPerSecond); }

  // For the program, which learns of these things.
  void SetFocused(bool isFocused);
  void SetPaused(bool isPaused);
  void End();

 private:
  void TellPause();

  Subject<bool> _focusChanged, _pauseChanged;
  Subject<> _ending;
  bool _isFocused = true;
  bool _isPaused = false;
  bool _isPauseTold = false;
  bool _isQuitting = false;
  int _targetFrameRate = 60;
};

}  // namespace engine
