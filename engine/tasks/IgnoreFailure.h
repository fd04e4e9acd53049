#pragma once

#include "engine/tasks/Task.h"

namespace engine {

// Lets a task run on whose failure is of no interest, not even to the log. Who awaits it still hears of that.
template <class T>
Task<> IgnoreFailure(Task<T> task) {
  try {
    co_await task;
  } catch (const Failure&) {
  }
}

}  // namespace engine
