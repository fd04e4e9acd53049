#pragma once

#include "engine/tasks/Task.h"

namespace boost::asio {
class thread_pool;
}

namespace engine {

// Threads for work that would hold up a frame. The game ends only when the work that has begun is done.
class ThreadPool final : public Module {
 public:
  ThreadPool();
  ~ThreadPool() override;
  void OnGameEnds() override;

  // Runs a function that doesn't throw.
  void Run(std::function<void()> work);

 private:
  std::unique_ptr<boost::asio::thread_pool> _threads;
};

// Lets a coroutine go on when a function has run on the pool.
class PoolRun {
 public:
  explicit PoolRun(std::function<void()> work) : _work(std::move(work)) {}

  bool await_ready() const { return false; }
  void await_suspend(std::coroutine_handle<> coroutine);
  void await_resume() const {
    if (_failure) std::rethrow_exception(_failure);
  }

 private:
  std::function<void()> _work;
  std::exception_ptr _failure;
};

template <class Function, class Result = std::invoke_result_t<Function&>>
Task<Result> RunPoolWork(Function function) {
  if constexpr (std::is_void_v<Result>) {
    co_await PoolRun([&function] { function(); });
  } else {
    std::optional<Result> result;
    co_await PoolRun([&] { result.emplace(function()); });
    co_return *std::move(result);
  }
}

// What `RunOnPool` returns. It begins when it is awaited, right where it is made: a coroutine that waits holds what the
// function reads.
template <class Function>
class __attribute__((warn_unused)) PoolWork {
 public:
  explicit PoolWork(Function function) : _function(std::move(function)) {}
  PoolWork(const PoolWork&) = delete;
  PoolWork& operator=(const PoolWork&) = delete;

  auto operator co_await() && { return Begin().operator co_await(); }
  // For who sees to it by other means that everything lasts.
  auto Begin() { return RunPoolWork(std::move(_function)); }

 private:
  Function _function;
};

// Runs a function on another thread, and goes on here with what it returned or threw. The function must not touch scene
// objects, entities or streams: give it copies of what it needs.
template <class Function>
[[nodiscard("Await it, or nothing happens")]] PoolWork<Function> RunOnPool(Function function) {
  return PoolWork<Function>(std::move(function));
}

}  // namespace engine
