#pragma once

#include "engine/base/Log.h"
#include "engine/tasks/Task.h"

namespace core {

// A question about one thing. `TryInvoke` tells a "no" from no answer.
template <class T>
class Predicate : public std::function<bool(T)> {
 public:
  using std::function<bool(T)>::function;
  Predicate(std::function<bool(T)> function) : std::function<bool(T)>(std::move(function)) {}
};

// Does something with two inputs and hands back a third value.
template <class A, class B, class Out>
class ActionOut : public std::function<void(A, B, Out&)> {
 public:
  using std::function<void(A, B, Out&)>::function;
};

// What one gets when there is nobody to ask: nothing, zero, an empty text, a task that is done.
template <class T>
struct Neutral {
  static T Value() { return T(); }
};
template <>
struct Neutral<Task<>> {
  static Task<> Value() { return Task<>::Done(); }
};
template <class T>
struct Neutral<Task<T>> {
  static Task<T> Value() { return Task<T>::Done(Neutral<T>::Value()); }
};

template <class Result, class Callback, class... Arguments>
Result CallOrNeutral(const Callback& callback, Arguments&&... arguments) {
  if (callback) {
    try {
      // The callback may end the one who holds it.
      auto running = callback;
      return running(std::forward<Arguments>(arguments)...);
    } catch (...) {
      Log::Exception();
    }
  }
  return Neutral<Result>::Value();
}

// Calls a callback that may be missing, as all in a `Ctx` may. What it throws is logged; the caller goes on either way,
// with a neutral result if it wanted one. A task is its caller's from the moment it is handed back.
template <class Result, class... Parameters>
std::remove_cvref_t<Result> TryInvoke(const std::function<Result(Parameters...)>& callback,
                                      std::type_identity_t<Parameters>... arguments) {
  return CallOrNeutral<std::remove_cvref_t<Result>>(callback, std::forward<Parameters>(arguments)...);
}

template <class T>
std::optional<bool> TryInvoke(const Predicate<T>& predicate, std::type_identity_t<T> argument) {
  return CallOrNeutral<std::optional<bool>>(predicate, std::forward<T>(argument));
}

// Without an action, or when it fails before it gives one, `out` gets the default of its type.
template <class A, class B, class Out>
void TryInvoke(const ActionOut<A, B, Out>& action, std::type_identity_t<A> a, std::type_identity_t<B> b, Out& out) {
  out = Out();
  TryInvoke<void, A, B, Out&>(action, std::forward<A>(a), std::forward<B>(b), out);
}

}  // namespace core
