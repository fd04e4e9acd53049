#include "engine/base/Runtime.h"

#include "engine/base/Failure.h"
#include "engine/base/MainThread.h"

namespace engine {

namespace {
Runtime* current = nullptr;
}

Runtime::Runtime() {
  if (current) throw InvalidOperation("A game is running already");
  current = this;
  MainThread::Open();
}

Runtime::~Runtime() {
  _isEnding = true;
  for (size_t i = _modules.size(); i-- > 0;) _modules[i].second->OnGameEnds();
  MainThread::Close();
  while (!_modules.empty()) {
    auto [slot, module] = std::move(_modules.back());
    _modules.pop_back();
    module.reset();
    _bySlot[slot] = nullptr;
  }
  current = nullptr;
}

Runtime& Runtime::Current() {
  if (!current) throw InvalidOperation("No game is running");
  return *current;
}

bool Runtime::IsRunning() { return current != nullptr; }

size_t Runtime::NextSlot() {
  static std::atomic<size_t> slots = 0;
  return slots++;
}

}  // namespace engine
