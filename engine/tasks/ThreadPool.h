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

// Runs a function on another thread; the task ends on the main one, with what the function returned or threw. The
// function must not touch scene objects, entities or streams: give it copies of what it needs.
template <class Function>
[[nodiscard("Await it, or what the function reads may be gone before it runs")]] Task<std::invoke_result_t<Function&>>
RunOnPool(Function function) {
  using Result = std::invoke_result_t<Function&>;
  if constexpr (std::is_void_v<Result>) {
    co_await PoolRun([&function] { function(); });
  } else {
    std::optional<Result> result;
    co_await PoolRun([&] { result.emplace(function()); });
    co_return *std::move(result);
  }
}

}  // namespace engine
