#pragma once

#include "engine/base/Failure.h"
#include "engine/base/Ref.h"
#include "engine/tasks/Coroutines.h"

namespace engine {

// How far a task has come, shared by those who refer to the task and those who will complete it.
class TaskState : public Object {
 public:
  // Tells the log of a failure that nobody has heard of.
  ~TaskState() override;

  bool IsDone() const { return _isDone; }

  void SetFailure(std::exception_ptr failure) { _failure = std::move(failure); }

  // Once the outcome is set: everyone who waits for it goes on, in the order in which they came.
  void Finish();

  void Await(Waiter& waiter) { _waiters.push_back(waiter); }

 protected:
  // Throws what the task failed with.
  void CheckOutcome();

 private:
  Line<Waiter> _waiters;
  std::exception_ptr _failure;
  bool _isDone = false;
  bool _isFailureKnown = false;
};

template <class T>
class TaskResult final : public TaskState {
 public:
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
  void SetValue() {}
  void Get() { CheckOutcome(); }
};

}  // namespace engine
