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

// One task mostly ends within the end of another. In a long queue of them, each waiting for the one before, that would
// go deeper than the stack, so from some depth on they wait until it has been left.
void TaskState::Finish() {
  constexpr int deepest = 200;
  static int depth = 0;
  static WaitingLine<Waiter> postponed;

  _isDone = true;
  if (depth == deepest) return postponed.splice(postponed.end(), _waiters);
  ++depth;
  Coroutines::ResumeAll(std::move(_waiters));
  if (--depth > 0) return;
  for (WaitingLine<Waiter> next; !postponed.empty(); --depth) {
    next.swap(postponed);
    ++depth;
    Coroutines::ResumeAll(std::move(next));
  }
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
