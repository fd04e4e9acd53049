#include "engine/tasks/Coroutines.h"

namespace engine {

void Coroutines::Resume(std::coroutine_handle<> coroutine) {
  if (Runtime::IsRunning() && !Runtime::Current().IsEnding()) coroutine.resume();
}

void Coroutines::DestroyAll() {
  while (!_members.empty()) _members.front().Destroy();
}

}  // namespace engine
