/*
 * Sets up and tears down the one game a process may run at a time. The constructor claims the
 * process, ties the game to its thread and opens the mailbox for posts. The destructor tells the
 * modules before it deletes any, newest first both times.
 */
#include "engine/base/Runtime.h"

#include <malloc.h>

#include "engine/base/Failure.h"
#include "engine/base/MainThread.h"
#include "engine/base/OutsideWork.h"

namespace engine {

namespace {

std::atomic<bool> isAnyRunning = false;
[[gnu::tls_model("initial-exec")]] thread_local Runtime* current = nullptr;

}  // namespace

Runtime::Runtime() {
  if (isAnyRunning.exchange(true)) throw InvalidOperation("A game is running already");
  // Otherwise each thread keeps memory of its own that no other can use: after an hour, more than the game itself has.
  mallopt(M_ARENA_MAX, 1);
  current = this;
  MainThread::Open();
  OutsideWork::ForgetAll();
}

Runtime::~Runtime() {
  _isEnding = true;
  for (size_t i = _modules.size(); i-- > 0;) _modules[i].second->OnGameEnds();
  MainThread::Close();
  while (!_modules.empty()) {
    auto [slot, module] = std::move(_modules.back());
    _modules.pop_back();
    module.reset();
    // Cleared only now, so the module can still be found while its destructor runs.
    _bySlot[slot] = nullptr;
  }
  current = nullptr;
  isAnyRunning = false;
}

Runtime& Runtime::Current() {
  if (!current) throw InvalidOperation(isAnyRunning ? "Modules belong to the main thread" : "No game is running");
  return *current;
}

bool Runtime::IsRunning() { return current != nullptr; }

Module& Runtime::Keep(size_t slot, std::unique_ptr<Module> module) {
  Module& made = *module;
  if (slot >= _bySlot.size()) _bySlot.resize(slot + 1);
  _bySlot[slot] = &made;
  // A module is constructed before it gets here, so those its constructor asks for stand earlier
  // and outlive it.
  _modules.emplace_back(slot, std::move(module));
  return made;
}

size_t Runtime::NextSlot() {
  static std::atomic<size_t> slots = 0;
  return slots++;
}

}  // namespace engine
