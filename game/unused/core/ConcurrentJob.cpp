/*
 * Order among jobs is expressed through their objects alone: a job that names another's handle
 * waits for that job. A sequence uses this to chain the jobs that it is given, and changes their
 * lists of objects in doing so.
 */
#include "game/unused/core/ConcurrentJob.h"

namespace core::jobs {

ConcurrentJob::ConcurrentJob(Work action, std::function<void()> callback, std::vector<Ref<Object>> concurrentObjects,
                             Ref<JobHandle> handle)
    : _action(std::move(action)),
      _callback(std::move(callback)),
      _concurrentObjects(std::move(concurrentObjects)),
      _handle(handle ? std::move(handle) : New<JobHandle>()) {}

// The base gets an empty action, which mustn't be called.
JobSequence::JobSequence(std::vector<Ref<ConcurrentJob>> jobs, std::function<void()> callback,
                         std::vector<Ref<Object>> concurrentObjects, Ref<JobHandle> handle)
    : ConcurrentJob({}, std::move(callback), std::move(concurrentObjects), std::move(handle)), _jobs(std::move(jobs)) {
  // Of A, B and C, B waits for A and C for B; the sequence itself then waits for C.
  for (size_t i = 1; i < _jobs.size(); ++i) _jobs[i]->WaitFor(*_jobs[i - 1]);
  if (!_jobs.empty()) WaitFor(*_jobs.back());
}

}  // namespace core::jobs
