#include "engine/tasks/ThreadPool.h"

#include <boost/asio/post.hpp>
#include <boost/asio/thread_pool.hpp>

#include "engine/base/MainThread.h"
#include "engine/base/OutsideWork.h"

namespace engine {

ThreadPool::ThreadPool() : _threads(std::make_unique<boost::asio::thread_pool>()) {}

ThreadPool::~ThreadPool() = default;

void ThreadPool::OnGameEnds() {
  // The threads work on what belongs to waiting coroutines. Those are dropped after this, as their module is older.
  _threads->stop();
  _threads->join();
}

void ThreadPool::Run(std::function<void()> work) {
  boost::asio::post(*_threads, [inFlight = OutsideWork("a function on the pool"), work = std::move(work)] { work(); });
}

void PoolRun::await_suspend(std::coroutine_handle<> coroutine) {
  The<ThreadPool>().Run([this, coroutine] {
    try {
      _work();
    } catch (...) {
      _failure = std::current_exception();
    }
    MainThread::Post([coroutine] { Coroutines::Resume(coroutine); });
  });
}

}  // namespace engine
