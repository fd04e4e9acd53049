#pragma once

#include "engine/base/Object.h"

namespace town::population {

// Shields what a character is doing from its regular second thoughts, for as long as anybody holds it.
class BehaviorLock {
 public:
  // A behaviour and a gate are all that hold it at once, so it never asks for memory later.
  BehaviorLock() { _lockers.reserve(2); }

  bool IsLocked() const { return !_lockers.empty(); }
  void AddLocker(const Object& locker) {
    if (!std::ranges::count(_lockers, &locker)) _lockers.push_back(&locker);
  }
  void RemoveLocker(const Object& locker) { std::erase(_lockers, &locker); }

 private:
  // Only compared, never followed.
  std::vector<const Object*> _lockers;
};

}  // namespace town::population
