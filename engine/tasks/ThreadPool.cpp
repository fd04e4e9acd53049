#include "engine/tasks/ThreadPool.h"

#include <boost/asio/post.hpp>
#include <boost/asio/thread_pool.hpp>

#include "engine/base/MainThread.h"
#include "engine/base/OutsideWork.h"

namespace engine {

namespace {

// The coroutines whose functions are done. Those of one frame go on in the order in which they began to wait, so that
// a run doesn't depend on which thread was faster.
class FinishedRuns {
 public:
  uint64_t TakeTicket() { return _tickets++; }

  void Add(uint64_t ticket, std::coroutine_handle<> coroutine) {
    std::lock_guard lock(_lock);
    _byTicket.emplace(ticket, coroutine);
  }

  std::coroutine_handle<> TakeOldest() {
    std::lock_guard lock(_lock);
    return _byTicket.extract(_byTicket.begin()).mapped();
  }

 private:
  uint64_t _tickets = 0;
  std::mutex _lock;
  std::map<uint64_t, std::coroutine_handle<>> _byTicket;
};

struct PoolRuns final : Module {
  std::shared_ptr<FinishedRuns> Finished = std::make_shared<FinishedRuns>();
};

}  // namespace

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
  auto finished = The<PoolRuns>().Finished;
  The<ThreadPool>().Run([this, coroutine, finished, ticket = finished->TakeTicket()] {
    try {
      _work();
    } catch (...) {
      _failure = std::current_exception();
    }
    finished->Add(ticket, coroutine);
    MainThread::Post([finished] { Coroutines::Resume(finished->TakeOldest()); });
  });
}

}  // namespace engine
