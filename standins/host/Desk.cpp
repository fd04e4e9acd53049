/*
 * Runs work at once when nothing waits and no delay is due, or else queues it for a single loop
 * that empties the queue in order.
 */
#include "standins/host/Desk.h"

#include "engine/tasks/Waits.h"

namespace standins::host {

void Desk::Do(std::function<void()> work) {
  float seconds = _slowness ? _slowness() : 0;
  if (_waiting->empty() && seconds <= 0) return work();
  _waiting->push_back(std::move(work));
  // A loop already runs for a longer queue, so the delay of later work is not added.
  if (_waiting->size() == 1) DoLater(_waiting, seconds);
}

Task<> Desk::DoLater(std::weak_ptr<Works> waiting, float seconds) {
  co_await Delay(seconds, TimeKind::Real);
  while (!waiting.expired() && !waiting.lock()->empty()) {
    // Copied, since the work may end the desk and its queue while it runs.
    auto work = waiting.lock()->front();
    work();
    if (auto rest = waiting.lock()) rest->pop_front();
  }
}

}  // namespace standins::host
