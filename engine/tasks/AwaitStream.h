#pragma once

#include "engine/base/Failure.h"
#include "engine/streams/Observable.h"
#include "engine/tasks/Task.h"

namespace engine {

// The wait for the next that a stream tells: nothing, one value, or a tuple of several.
template <class... Values>
class NextOf final : public Waiter {
 public:
  explicit NextOf(Observable<Values...> stream) : _stream(std::move(stream)) {}
  ~NextOf() {
    if (_subscription) _subscription->Dispose();
  }

  bool await_ready() {
    auto take = [this](const Values&... values) {
      _next.emplace(values...);
      End();
    };
    _subscription = _stream.First().Subscribe(take, [this] { End(); });
    return _isOver;
  }
  void await_suspend(Suspension suspension) { Suspend(suspension); }
  auto await_resume() {
    if (!_next) throw OperationCancelled();
    if constexpr (sizeof...(Values) == 1) {
      return std::get<0>(*std::move(_next));
    } else if constexpr (sizeof...(Values) > 1) {
      return *std::move(_next);
    }
  }

  bool Abandon() override {
    End();
    return true;
  }

 private:
  void End() {
    _isOver = true;
    if (IsSuspended()) GoOn();
  }

  Observable<Values...> _stream;
  Ref<IDisposable> _subscription;
  std::optional<std::tuple<Values...>> _next;
  bool _isOver = false;
};

// A stream is awaited for the next that it tells: `co_await _ctx.View->Button->Clicked();`. That throws
// `OperationCancelled` when the stream ends first, or the one who waits.
template <class... Values>
NextOf<Values...> operator co_await(const Observable<Values...>& stream) {
  return NextOf<Values...>(stream);
}

}  // namespace engine
