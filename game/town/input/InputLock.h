#pragma once

#include "engine/streams/Command.h"

namespace town {

// One lock on the town's input, which is given back exactly once, however its holder ends:
//
//     InputLock lock(_ctx.SetInputLocked);
//     co_await Sell();
//
// As a member it is a `std::optional<InputLock>`, which `OnDispose` resets.
class InputLock {
 public:
  explicit InputLock(Ref<Command<bool>> setInputLocked) : _setInputLocked(std::move(setInputLocked)) {
    _setInputLocked->Execute(true);
  }
  InputLock(const InputLock&) = delete;
  InputLock& operator=(const InputLock&) = delete;
  ~InputLock() { Release(); }

  void Release() {
    if (auto setInputLocked = std::exchange(_setInputLocked, nullptr)) setInputLocked->ExecuteEach(false);
  }

 private:
  Ref<Command<bool>> _setInputLocked;
};

}  // namespace town
