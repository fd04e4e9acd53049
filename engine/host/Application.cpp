#include "engine/host/Application.h"

#include "engine/base/Log.h"

namespace engine {

namespace {

template <class... Args>
void Tell(const Subject<Args...>& subject, const Args&... args) {
  try {
    subject.OnNext(args...);
  } catch (...) {
    Log::Exception();
  }
}

}  // namespace

void Application::SetFocused(bool isFocused) {
  if (std::exchange(_isFocused, isFocused) != isFocused) Tell(_focusChanged, isFocused);
}

void Application::SetPaused(bool isPaused) {
  if (std::exchange(_isPaused, isPaused) != isPaused) Tell(_pauseChanged, isPaused);
}

void Application::End() { Tell(_ending); }

}  // namespace engine
