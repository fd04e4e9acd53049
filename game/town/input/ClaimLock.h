#pragma once

#include "engine/tasks/Waits.h"
#include "game/town/input/InputLock.h"

namespace town {

// Locks the input until a claim is answered whose button or sheet shows that by itself. Whoever is taken elsewhere
// meanwhile, as by a link, is free.
template <class T>
Task<T> LockInputWhileThere(Ref<Command<bool>> setInputLocked, std::function<bool()> isThere, Task<T> answer) {
  InputLock lock(std::move(setInputLocked));
  co_await WaitUntil([&] { return answer.IsDone() || !isThere(); });
  lock.Release();
  co_return co_await answer;
}

}  // namespace town
