#pragma once

#include "engine/tasks/Parameters.h"
#include "engine/tasks/TaskState.h"

namespace engine {

template <class T, class Lambda>
class TaskPromise;

// Work that takes a while and then has a result: what a coroutine returns.
//
//     Task<> FountainEntity::LoadWater() {
//       auto water = co_await _ctx.AssetLoader->LoadAssetAsync<Sprite>("water");
//       if (IsDisposed()) co_return;
//       _ctx.View->Water->SetSprite(water);
//     }
//
// The coroutine starts when it is called and runs on the main thread, without a pause until it has to wait. Its task
// can be awaited, also by several, or let go; a failure that nobody hears of is logged, a cancellation isn't. A member
// coroutine of an `Object` keeps that object in memory until it ends. Parameters are taken by value. A lambda that is a
// coroutine can't capture anything, as its captures may go before it ends; it takes what it needs as parameters.
template <class T = void>
class Task {
 public:
  using promise_type = TaskPromise<T, void>;

  // No task; awaiting it throws `NullReference`.
  Task() = default;
  explicit Task(Ref<TaskResult<T>> state) : _state(std::move(state)) {}

  // One that is over already.
  template <class... Value>
  static Task Done(Value&&... value) {
    auto state = New<TaskResult<T>>();
    state->SetValue(std::forward<Value>(value)...);
    state->Finish();
    return Task(std::move(state));
  }
  template <class Failure>
  static Task Failed(Failure failure) {
    auto state = New<TaskResult<T>>();
    state->SetFailure(std::make_exception_ptr(std::move(failure)));
    state->Finish();
    return Task(std::move(state));
  }

  explicit operator bool() const { return bool(_state); }

  bool IsDone() const { return State().IsDone(); }

  // The result of a task that is done; throws what it failed with.
  T Result() const { return State().Get(); }

  auto operator co_await() const {
    struct Awaiter final : TaskWaiter {
      using TaskWaiter::TaskWaiter;
      T await_resume() const { return static_cast<TaskResult<T>&>(Outcome()).Get(); }
    };
    State();
    return Awaiter(_state);
  }

 private:
  TaskResult<T>& State() const {
    if (!_state) ThrowNullReference(typeid(Task));
    return *_state;
  }

  Ref<TaskResult<T>> _state;
};

// What all coroutines that return a task have in common.
template <class T>
class TaskPromiseBase : public Coroutines::Member {
 public:
  TaskPromiseBase() = default;

  // Takes the coroutine's parameters, of which the first is its object if it has one.
  template <class First, class... Rest>
  explicit TaskPromiseBase(First& first, Rest&...) {
    if constexpr (std::is_convertible_v<First*, const Object*>) SetOwner(first);
  }

  Waiter*& Waiting() final { return _state->Waiting(); }

  Task<T> get_return_object() const { return Task<T>(_state); }
  std::suspend_never initial_suspend() const { return {}; }
  void unhandled_exception() { _state->SetFailure(std::current_exception()); }

  auto final_suspend() noexcept {
    struct Ending {
      TaskPromiseBase& Promise;

      bool await_ready() const noexcept { return false; }
      void await_suspend(std::coroutine_handle<> coroutine) const noexcept {
        // Whoever waits for the task finds everything gone that the coroutine held.
        auto state = std::move(Promise._state);
        coroutine.destroy();
        state->Finish();
      }
      void await_resume() const noexcept {}
    };
    return Ending{*this};
  }

 protected:
  ~TaskPromiseBase() {
    // Destroyed in the middle of a wait, while its task may still be referred to.
    if (_state) Waiting() = nullptr;
  }

  TaskResult<T>& State() const { return *_state; }

 private:
  Ref<TaskResult<T>> _state = New<TaskResult<T>>();
};

template <class T>
class TaskPromiseWithResult : public TaskPromiseBase<T> {
 public:
  using TaskPromiseBase<T>::TaskPromiseBase;
  void return_value(T value) { this->State().SetValue(std::move(value)); }
};

template <>
class TaskPromiseWithResult<void> : public TaskPromiseBase<void> {
 public:
  using TaskPromiseBase::TaskPromiseBase;
  void return_void() const {}
};

// `Lambda` is the type of the coroutine when that is a lambda.
template <class T, class Lambda = void>
class TaskPromise final : public TaskPromiseWithResult<T> {
 public:
  using TaskPromiseWithResult<T>::TaskPromiseWithResult;

  ~TaskPromise() {
    static_assert(std::is_void_v<Lambda> || std::is_empty_v<Lambda>,
                  "A lambda that is a coroutine captures nothing: give it what it needs as parameters");
  }

  void Destroy() override { std::coroutine_handle<TaskPromise>::from_promise(*this).destroy(); }
};

}  // namespace engine

// The first parameter of a member coroutine is a reference to its object, which for a lambda are its captures.
template <class T, class First, class... Rest>
struct std::coroutine_traits<engine::Task<T>, First, Rest...> {
  static_assert(engine::OutlastTheCall<First, Rest...>,
                "A coroutine takes its parameters by value, and is no member of a mere value: references, views and "
                "spans dangle after its first wait");

  using Self = std::remove_cvref_t<First>;
  using promise_type =
      engine::TaskPromise<T, std::conditional_t<std::is_reference_v<First> && engine::IsLambda<Self>(), Self, void>>;
};
