#pragma once

#include "engine/streams/Observable.h"
#include "engine/tasks/CompletionSource.h"

namespace engine {

template <class... Values>
struct NextValue {
  using Type = std::tuple<Values...>;
};
template <class Value>
struct NextValue<Value> {
  using Type = Value;
};
template <>
struct NextValue<> {
  using Type = void;
};

// A stream is awaited for the next that it tells: `co_await _ctx.View->Button->Clicked();`. One that ends without
// telling anything throws `OperationCancelled`.
template <class... Values>
auto operator co_await(const Observable<Values...>& stream) {
  CompletionSource<typename NextValue<Values...>::Type> next;
  auto complete = [next](const Values&... values) {
    if constexpr (sizeof...(Values) > 1) {
      next.Complete(std::tuple(values...));
    } else {
      next.Complete(values...);
    }
  };
  stream.First().Subscribe(complete, [next] { next.Cancel(); });
  return next.GetTask().operator co_await();
}

}  // namespace engine
