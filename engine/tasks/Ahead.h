#pragma once

#include <future>

#include "engine/tasks/ThreadPool.h"

namespace engine {

// What a function returns that was sent to the pool before anybody needs it. Whoever asks for it before a thread has
// got round to it runs the function himself, and in the midst of it he waits. The function gets copies, as with
// `RunOnPool`.
template <class T>
class Ahead {
 public:
  // Nothing to come.
  Ahead() = default;
  explicit Ahead(std::function<T()> function) : _job(std::make_shared<Job>(std::move(function))) {
    The<ThreadPool>().Run([job = _job] { job->Run(); });
  }

  explicit operator bool() const { return _job != nullptr; }
  bool IsDone() const { return !_job || _job->End.wait_for(std::chrono::seconds(0)) == std::future_status::ready; }

  // Once. Throws what the function has thrown.
  T Take() {
    auto job = std::exchange(_job, nullptr);
    job->Run();
    return job->End.get();
  }

 private:
  struct Job {
    explicit Job(std::function<T()> function) : Function(std::move(function)), End(Function.get_future()) {}

    void Run() {
      if (!HasBegun.exchange(true)) Function();
    }

    std::packaged_task<T()> Function;
    std::future<T> End;
    std::atomic<bool> HasBegun = false;
  };

  std::shared_ptr<Job> _job;
};

}  // namespace engine
