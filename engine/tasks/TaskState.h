#pragma once

#include "engine/base/Failure.h"
#include "engine/base/Ref.h"
#include "engine/tasks/Coroutines.h"

namespace engine {

// Whether a task ends in any case, as a coroutine, a load or a request does, or maybe never, as a player's choice.
enum class Completion : uint8_t { Certain, Uncertain };

// How far a task has come, shared by those who refer to the task and those who will complete it.
class TaskState : public Object {
 public:
  explicit TaskState(Completion completion = Completion::Certain) : _completion(completion) {}
  // Tells the log of a failure that nobody has heard of.
  ~TaskState() override;

  bool IsDone() const { return _isDone; }

  void SetFailure(std::exception_ptr failure) { _failure = std::move(failure); }

  // Once the outcome is set: everyone who waits for it goes on, in the order in which they came.
  void Finish();

  // What the task's own coroutine is waiting for.
  Waiter*& Waiting() { return _waiting; }

 protected:
  // Throws what the task failed with.
  void CheckOutcome();

 private:
  friend class TaskWaiter;

  WaitingLine<Waiter> _waiters;
  Waiter* _waiting = nullptr;
  std::exception_ptr _failure;
  Completion _completion;
  bool _isDone = false;
  bool _isFailureKnown = false;
};

// The wait for a task, whatever its result.
class TaskWaiter : public Waiter {
 public:
  explicit TaskWaiter(Ref<TaskState> state) : _state(std::move(state)) {}

  bool await_ready() const { return _state->IsDone(); }
  void await_suspend(Suspension suspension);

  bool Abandon() final;

 protected:
  // Throws `OperationCancelled` if the wait was abandoned.
  TaskState& Outcome() const;

 private:
  Ref<TaskState> _state;
};

template <class T>
class TaskResult final : public TaskState {
 public:
  using TaskState::TaskState;

  void SetValue(T value) { _value = std::move(value); }

  T Get() {
    CheckOutcome();
    // What can't be copied goes to the first who asks.
    if constexpr (std::is_copy_constructible_v<T>) {
      return *_value;
    } else {
      if (!_value) throw InvalidOperation("The task's result has been taken already");
      return *std::exchange(_value, std::nullopt);
    }
  }

 private:
  std::optional<T> _value;
};

template <>
class TaskResult<void> final : public TaskState {
 public:
  using TaskState::TaskState;

  void SetValue() {}
  void Get() { CheckOutcome(); }
};

}  // namespace engine
