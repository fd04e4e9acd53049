#include "engine/host/Application.h"

#include "engine/frame/FrameLoop.h"

namespace engine {

Application::Application() {
  The<FrameLoop>().Always(FramePhase::Input, [this] { TellPause(); });
}

void Application::SetFocused(bool isFocused) {
  if (std::exchange(_isFocused, isFocused) != isFocused) _focusChanged.OnNextEach(isFocused);
}

void Application::SetPaused(bool isPaused) {
  _isPaused = isPaused;
  // Whoever asks how long the player was away gets the answer only once the clock goes on.
  if (isPaused) TellPause();
}

void Application::TellPause() {
  if (std::exchange(_isPauseTold, _isPaused) != _isPaused) _pauseChanged.OnNextEach(_isPaused);
}

void Application::End() { _ending.OnNextEach(); }

}  // namespace engine
