/*
 * Runs jobs on the thread pool in the order they were added. The first in line waits while a
 * running job holds its handle or one of its objects, and nothing overtakes it. AddJob and the end
 * of each Run both call StartWhatCan, which keeps the line moving.
 */
#include "game/core/jobs/Worker.h"

#include "engine/tasks/ThreadPool.h"
#include "game/core/invoke/TryInvoke.h"

namespace core::jobs {

Ref<JobHandle> Worker::AddJob(const Ref<ConcurrentJob>& job) {
  if (!job) return {};
  for (auto& earlier : job->Jobs()) AddJob(earlier);
  _line.push_back(job);
  StartWhatCan();
  return job->Handle();
}

void Worker::CancelAll() {
  // Running jobs keep the token of the old source; later ones take theirs from the new one.
  std::exchange(_cancellation, CancellationSource()).Cancel();
  _line.clear();
  _held.clear();
}

void Worker::StartWhatCan() {
  while (!_line.empty() && IsFree(*_line.front())) {
    // Taken off the line first, because a job without an action can finish inside Run and come
    // back to this method.
    auto job = std::move(_line.front());
    _line.pop_front();
    Run(std::move(job));
  }
}

bool Worker::IsFree(const ConcurrentJob& job) const {
  return !_held.contains(job.Handle()) &&
         std::ranges::none_of(job.ConcurrentObjects(), [this](auto& object) { return _held.contains(object); });
}

Task<> Worker::Run(Ref<ConcurrentJob> job) {
  CancellationToken token = _cancellation;
  _held[job->Handle()] = job;
  for (auto& object : job->ConcurrentObjects()) {
    // A null object is not held, so it blocks nobody.
    if (object) _held[object] = job;
  }

  bool hasSucceeded = false;
  try {
    if (job->Action()) {
      co_await RunOnPool([job, token] {
        token.ThrowIfCancelled();
        job->Action()(token);
      });
    }
    // An action that ran to its end despite a cancellation gets no callback either.
    hasSucceeded = !token.IsCancelled();
  } catch (const OperationCancelled&) {
  } catch (...) {
    Log::Exception();
  }

  // Whoever waits for this job also waits for its callback, which may add further ones.
  if (hasSucceeded) TryInvoke(job->Callback());
  // After a cancellation the same objects may belong to others already.
  std::erase_if(_held, [&](auto& entry) { return entry.second == job; });
  StartWhatCan();
}

}  // namespace core::jobs
