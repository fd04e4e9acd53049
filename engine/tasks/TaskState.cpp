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

void TaskWaiter::await_suspend(Suspension suspension) {
  Suspend(suspension);
  _state->_waiters.push_back(*this);
}

bool TaskWaiter::Abandon() {
  if (_state->_completion == Completion::Uncertain) {
    GoOn();
    return true;
  }
  // What `WhenAll` and the like wait for, they wait for on behalf of the one who awaits them.
  Waiter* inner = _state->_waiting;
  return inner && inner->IsCombination() && _state->_waiters.size() == 1 && inner->Abandon();
}

TaskState& TaskWaiter::Outcome() const {
  if (!_state->IsDone()) throw OperationCancelled();
  return *_state;
}

}  // namespace engine
