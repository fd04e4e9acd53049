#pragma once

#include "engine/tasks/Combine.h"
#include "engine/tasks/CompletionSource.h"

namespace engine {

// Lets work find out whether it has been called off. One that came from no source never is.
class CancellationToken {
 public:
  CancellationToken() = default;

  // Can be asked from any thread.
  bool IsCancelled() const { return _state && _state->IsCancelled; }
  void ThrowIfCancelled() const {
    if (IsCancelled()) throw OperationCancelled();
  }

  // Is done when the work is called off.
  Task<> Cancelled() const { return _state ? _state->Cancelled.GetTask() : CompletionSource<>().GetTask(); }

 private:
  friend class CancellationSource;

  struct State : Object {
    std::atomic<bool> IsCancelled = false;
    CompletionSource<> Cancelled;
  };

  Ref<State> _state;
};

// Calls work off. The work gets it as a `CancellationToken`; each run has a source of its own.
class CancellationSource : public CancellationToken {
 public:
  CancellationSource() { _state = New<State>(); }

  // Who awaits the cancellation goes on within the call.
  void Cancel() const {
    _state->IsCancelled = true;
    _state->Cancelled.Complete();
  }
};

// Awaits something, but throws `OperationCancelled` as soon as that is called off:
// `co_await Cancellable(Delay(0.5f), token)`.
template <class Awaitable>
Task<Awaited<Awaitable>> Cancellable(Awaitable awaitable, CancellationToken token) {
  if (token.IsCancelled()) return Task<Awaited<Awaitable>>::Failed(OperationCancelled());
  return AwaitUnless(std::move(awaitable), token.Cancelled(), OperationCancelled());
}

}  // namespace engine
