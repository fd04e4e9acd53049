#include "engine/host/Application.h"

namespace engine {

void Application::SetFocused(bool isFocused) {
  if (std::exchange(_isFocused, isFocused) != isFocused) _focusChanged.OnNextEach(isFocused);
}

void Application::SetPaused(bool isPaused) {
  if (std::exchange(_isPaused, isPaused) != isPaused) _pauseChanged.OnNextEach(isPaused);
}

void Application::End() { _ending.OnNextEach(); }

}  // namespace engine
