#include "game/unused/core/Worker.h"

#include "engine/tasks/ThreadPool.h"
#include "game/core/invoke/TryInvoke.h"

namespace core::jobs {

Ref<JobHandle> Worker::AddJob(const Ref<ConcurrentJob>& job) {
  if (!job) return {};
  for (auto& earlier : job->Jobs()) AddJob(earlier);
  _line.push_back(job);
  // One that waits at the head of the line is started by the job that it waits for, after that one's callback.
  if (_line.size() == 1) StartWhatCan();
  return job->Handle();
}

void Worker::CancelAll() {
  std::exchange(_cancellation, CancellationSource()).Cancel();
  _line.clear();
  _held.clear();
}

void Worker::StartWhatCan() {
  while (!_line.empty() && IsFree(*_line.front())) {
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
    hasSucceeded = !token.IsCancelled();
  } catch (const OperationCancelled&) {
  } catch (...) {
    Log::Exception();
  }

  // After a cancellation the same objects may belong to others already.
  std::erase_if(_held, [&](auto& entry) { return entry.second == job; });
  if (hasSucceeded) TryInvoke(job->Callback());
  StartWhatCan();
}

}  // namespace core::jobs
