#pragma once

#include "engine/tasks/Task.h"

namespace engine {

// A task that is completed by hand, for what ends with a callback or a player's choice. The first outcome counts, later
// ones are ignored; whoever waits goes on within the call. Copies complete the same task.
//
// An entity or component that has ended waits for it no longer, unless its completion is certain:
// `CompletionSource<Response> response{Completion::Certain};`.
template <class T = void>
class CompletionSource {
 public:
  CompletionSource() : CompletionSource(Completion::Uncertain) {}
  explicit CompletionSource(Completion completion) : _state(New<TaskResult<T>>(completion)) {}

  Task<T> GetTask() const { return Task<T>(_state); }
  bool IsDone() const { return _state->IsDone(); }

  // Each tells whether it decided the outcome.
  template <class... Value>
  bool Complete(Value&&... value) const {
    if (IsDone()) return false;
    _state->SetValue(std::forward<Value>(value)...);
    _state->Finish();
    return true;
  }

  bool Fail(std::exception_ptr failure) const {
    if (IsDone()) return false;
    _state->SetFailure(std::move(failure));
    _state->Finish();
    return true;
  }

  // Who awaits the task gets `OperationCancelled`.
  bool Cancel() const { return Fail(std::make_exception_ptr(OperationCancelled())); }

 private:
  Ref<TaskResult<T>> _state;
};

}  // namespace engine
