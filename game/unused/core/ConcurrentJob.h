#pragma once

#include "engine/tasks/Cancellation.h"

namespace core::jobs {

// Stands for a job among the objects of others, which then wait for it.
class JobHandle final : public Object {};

// Work for another thread, for the `Worker`.
class ConcurrentJob : public Object {
 public:
  using Work = std::function<void(const CancellationToken&)>;

  // The callback is called on the main thread when the action has succeeded. While the job runs, it has its objects to
  // itself: other jobs that name one of them wait. It makes its own handle when it gets none.
  explicit ConcurrentJob(Work action, std::function<void()> callback = {},
                         std::vector<Ref<Object>> concurrentObjects = {}, Ref<JobHandle> handle = {});

  const Work& Action() const { return _action; }
  const std::function<void()>& Callback() const { return _callback; }
  const std::vector<Ref<Object>>& ConcurrentObjects() const { return _concurrentObjects; }
  const Ref<JobHandle>& Handle() const { return _handle; }

  // Jobs that come before this one.
  virtual std::span<const Ref<ConcurrentJob>> Jobs() const { return {}; }

 private:
  friend class JobSequence;

  void WaitFor(const ConcurrentJob& other) { _concurrentObjects.push_back(other.Handle()); }

  Work _action;
  std::function<void()> _callback;
  std::vector<Ref<Object>> _concurrentObjects;
  Ref<JobHandle> _handle;
};

// Jobs that run one after the other. The callback comes after that of the last one.
class JobSequence final : public ConcurrentJob {
 public:
  explicit JobSequence(std::vector<Ref<ConcurrentJob>> jobs, std::function<void()> callback = {},
                       std::vector<Ref<Object>> concurrentObjects = {}, Ref<JobHandle> handle = {});

  std::span<const Ref<ConcurrentJob>> Jobs() const override { return _jobs; }

 private:
  std::vector<Ref<ConcurrentJob>> _jobs;
};

}  // namespace core::jobs
