/*
 * A trace is made when first asked for and tells dependants what becomes of its object. The
 * object's end leaves them in line, as its going must still reach them. That second call takes
 * each out of the line first.
 */
#include "engine/base/Trace.h"

namespace engine {

thread_local std::function<void(const Object&)> Trace::Witness;

void Dependant::DependOn(const Object& owner) {
  Trace::Of(owner)._dependants.push_back(*this);
  if (owner.HasEnded()) OnOwnerEnded();
}

Trace& Trace::Of(const Object& object) {
  if (!object._trace) {
    object._trace = new Trace;
    object._trace->_target = &object;
    object._trace->_isOver = object.HasEnded();
  }
  return *object._trace;
}

void Trace::End() {
  _isOver = true;
  // Each may do anything to the others, and to the object.
  Ref<Trace> self = this;
  // Late joiners go to the other line; `DependOn` tells them itself.
  WaitingLine<Dependant, Dependant> untold;
  untold.swap(_dependants);
  while (!untold.empty()) {
    Dependant& next = untold.front();
    untold.pop_front();
    // Back in line before the call, as the call may take it out or delete it.
    _dependants.push_back(next);
    next.OnOwnerEnded();
  }
}

void Trace::Lose() {
  _isOver = true;
  _target = nullptr;
  while (!_dependants.empty()) {
    Dependant& next = _dependants.front();
    _dependants.pop_front();
    next.OnOwnerGone();
  }
}

}  // namespace engine
