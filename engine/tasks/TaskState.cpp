#include "engine/tasks/TaskState.h"

#include "engine/base/Log.h"

namespace engine {

namespace {

bool IsCancellation(const std::exception_ptr& failure) {
  try {
    std::rethrow_exception(failure);
  } catch (const OperationCancelled&) {
    return true;
  } catch (...) {
    return false;
  }
}

}  // namespace

TaskState::~TaskState() {
  if (_failure && !_isFailureKnown && !IsCancellation(_failure)) Log::Exception(_failure);
}

void TaskState::Finish() {
  Ref<TaskState> self = this;
  _isDone = true;
  while (!_waiters.empty()) {
    Waiter& next = _waiters.front();
    _waiters.pop_front();
    Coroutines::Resume(next.Coroutine);
  }
}

void TaskState::CheckOutcome() {
  if (!_isDone) throw InvalidOperation("The task isn't done yet");
  if (!_failure) return;
  _isFailureKnown = true;
  std::rethrow_exception(_failure);
}

}  // namespace engine
