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
  _isDone = true;
  Coroutines::ResumeAll(std::move(_waiters));
}

void TaskState::CheckOutcome() {
  if (!_isDone) throw InvalidOperation("The task isn't done yet");
  if (!_failure) return;
  _isFailureKnown = true;
  std::rethrow_exception(_failure);
}

}  // namespace engine
