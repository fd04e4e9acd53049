#include "engine/tasks/Coroutines.h"

#include "engine/frame/FrameLoop.h"

namespace engine {

void Waiter::Suspend(Suspension suspension) {
  _coroutine = suspension.Coroutine;
  _noted = &suspension.Waiting;
  *_noted = this;
}

void Waiter::GoOn() {
  InLine::unlink();
  *_noted = nullptr;
  Coroutines::Resume(std::exchange(_coroutine, nullptr));
}

Coroutines::Member::Member() { The<Coroutines>()._members.push_back(*this); }

Coroutines::Member::~Member() { StopDepending(); }

void Coroutines::Member::SetOwner(const Object& owner) {
  _owner = &owner;
  DependOn(owner);
}

void Coroutines::Member::OnOwnerEnded() {
  InLine::unlink();
  The<Coroutines>()._orphans.push_back(*this);
}

// As the coroutine holds its owner, only a failed constructor gets here. Nothing of it may run any more, nor of what it
// has combined, whose conditions look at the owner.
void Coroutines::Member::OnOwnerGone() {
  if (Waiter* waiter = Waiting()) {
    waiter->_coroutine = std::noop_coroutine();
    waiter->Abandon();
  }
  Destroy();
}

Coroutines::Coroutines() {
  The<FrameLoop>().Always(FramePhase::CleanUp, [this] { AbandonWaitsOfOrphans(); });
}

void Coroutines::Resume(std::coroutine_handle<> coroutine) {
  if (Runtime::IsRunning() && !Runtime::Current().IsEnding()) coroutine.resume();
}

void Coroutines::AbandonWaitsOfOrphans() {
  WaitingLine<Member> present;
  present.swap(_orphans);
  while (!present.empty()) {
    Member& orphan = present.front();
    present.pop_front();
    _orphans.push_back(orphan);
    // It gets one whole frame, in which a wait for `IsDisposed()` ends in the ordinary way.
    if (std::exchange(orphan._hasHadLastLook, true) && orphan.Waiting()) orphan.Waiting()->Abandon();
  }
}

void Coroutines::DestroyAll() {
  while (!_members.empty() || !_orphans.empty()) (_members.empty() ? _orphans : _members).front().Destroy();
}

}  // namespace engine
