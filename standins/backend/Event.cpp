/*
 * Keeps a list of listeners and calls them in the order in which they were added, within the
 * caller's transaction, so one that throws undoes the whole call.
 */
#include "standins/backend/Event.h"

namespace standins::backend {

namespace {

// Made at its first use, as ON_EVENT adds listeners during static initialisation, whose order
// across source files isn't fixed.
auto& EventListeners() {
  static std::vector<void (*)(Call&, const Event&)> listeners;
  return listeners;
}

}  // namespace

void Tell(Call& call, const Event& event) {
  for (auto listener : EventListeners()) listener(call, event);
}

bool AddEventListener(void (*listener)(Call&, const Event&)) {
  EventListeners().push_back(listener);
  return true;
}

}  // namespace standins::backend
