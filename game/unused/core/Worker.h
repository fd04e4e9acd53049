#pragma once

#include "game/unused/core/ConcurrentJob.h"

namespace core::jobs {

// Runs jobs on other threads, in the order in which they were added and side by side as far as possible: a job that
// names an object of a running one waits for that, and everything added later waits behind it.
class Worker final : public Module {
 public:
  // A sequence adds its jobs, too. Nothing happens without a job.
  Ref<JobHandle> AddJob(const Ref<ConcurrentJob>& job);

  // Forgets all jobs. Those that run are told and may stop early; their callbacks aren't called any more.
  void CancelAll();

 private:
  void StartWhatCan();
  bool IsFree(const ConcurrentJob& job) const;
  Task<> Run(Ref<ConcurrentJob> job);

  std::deque<Ref<ConcurrentJob>> _line;
  // The objects and handles of running jobs, each with its job.
  std::unordered_map<Ref<Object>, Ref<ConcurrentJob>> _held;
  CancellationSource _cancellation;
};

}  // namespace core::jobs
