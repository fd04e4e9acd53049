#pragma once

#include "engine/tasks/Coroutines.h"

namespace engine {

template <class Awaitable>
decltype(auto) AwaiterOf(Awaitable&& awaitable) {
  if constexpr (requires { std::forward<Awaitable>(awaitable).operator co_await(); }) {
    return std::forward<Awaitable>(awaitable).operator co_await();
  } else if constexpr (requires { operator co_await(std::forward<Awaitable>(awaitable)); }) {
    return operator co_await(std::forward<Awaitable>(awaitable));
  } else {
    return std::forward<Awaitable>(awaitable);
  }
}

// What `co_await` makes of something.
template <class Awaitable>
using Awaited = std::decay_t<decltype(AwaiterOf(std::declval<Awaitable>()).await_resume())>;

// Room for a result that is still to come.
template <class T>
struct Slot {
  std::optional<T> Value;
  T Take() { return *std::move(Value); }
};
template <>
struct Slot<void> {
  void Take() {}
};

// Awaits several things side by side, until enough of them are over or one has failed: `co_await watchers`. What isn't
// over by then is awaited no longer: a task goes on by itself, a pause like `Delay` is dropped.
class Watchers final : public Waiter {
 public:
  explicit Watchers(size_t enough) : _enough(enough) {}
  Watchers(const Watchers&) = delete;
  Watchers& operator=(const Watchers&) = delete;
  ~Watchers() {
    for (auto watcher : _watchers) watcher.destroy();
  }

  template <class Awaitable>
  void Add(Awaitable awaitable, Slot<Awaited<Awaitable>>& result) {
    if (!await_ready()) _watchers.push_back(Watch(std::move(awaitable), result).Coroutine);
  }

  // Something that only cuts the wait short. That it may never end is no reason to abandon the wait.
  template <class Awaitable>
  void AddLimit(Awaitable awaitable, Slot<Awaited<Awaitable>>& result) {
    _limit = _watchers.size();
    Add(std::move(awaitable), result);
  }

  // Which of them was over first, counted from 0.
  size_t First() const { return _first; }

  bool await_ready() const { return _failure || _over >= _enough; }
  void await_suspend(Suspension suspension) { Suspend(suspension); }
  void await_resume() const {
    if (_failure) std::rethrow_exception(_failure);
  }

  bool IsCombination() const override { return true; }
  bool Abandon() override {
    for (size_t i = 0; i < _watchers.size(); ++i) {
      Waiter* part = _watchers[i].promise().Waiting();
      // The first that is cancelled fails the whole, and may be the end of this.
      if (i != _limit && part && part->Abandon()) return true;
    }
    return false;
  }

 private:
  // A coroutine that awaits one of them and tells its owner, which may then destroy it.
  struct Watcher {
    struct promise_type {
      template <class... Parameters>
      explicit promise_type(Watchers& owner, Parameters&...) : Owner(owner), Index(owner._watchers.size()) {}

      Watcher get_return_object() { return {std::coroutine_handle<promise_type>::from_promise(*this)}; }
      std::suspend_never initial_suspend() const { return {}; }
      auto final_suspend() const noexcept {
        struct Telling {
          const promise_type& Promise;
          bool await_ready() const noexcept { return false; }
          void await_suspend(std::coroutine_handle<>) const noexcept { Promise.Owner.OnOver(Promise.Index); }
          void await_resume() const noexcept {}
        };
        return Telling{*this};
      }
      void return_void() const {}
      void unhandled_exception() const { Owner._failure = std::current_exception(); }
      Waiter*& Waiting() { return Awaiting; }

      Watchers& Owner;
      size_t Index;
      Waiter* Awaiting = nullptr;
    };

    std::coroutine_handle<promise_type> Coroutine;
  };

  template <class Awaitable>
  Watcher Watch(Awaitable awaitable, Slot<Awaited<Awaitable>>& result) {
    if constexpr (std::is_void_v<Awaited<Awaitable>>) {
      co_await std::move(awaitable);
    } else {
      result.Value.emplace(co_await std::move(awaitable));
    }
  }

  void OnOver(size_t index) {
    if (_over++ == 0) _first = index;
    if (IsSuspended() && await_ready()) GoOn();
  }

  std::vector<std::coroutine_handle<Watcher::promise_type>> _watchers;
  std::optional<size_t> _limit;
  std::exception_ptr _failure;
  size_t _enough;
  size_t _over = 0;
  size_t _first = 0;
};

}  // namespace engine
