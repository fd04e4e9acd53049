#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"

namespace town {

// Whether an event may run now.
enum class EventState : uint8_t { Idle, Ready };
BOOST_DESCRIBE_ENUM(EventState, Idle, Ready)

// Something that wants the town's screen on its own initiative, and waits in the queue until it is its turn.
class IGameEvent : public virtual IDisposable {
 public:
  // Such an event goes back into the queue when it is done. The queue disposes all others.
  virtual bool IsRepeatable() const = 0;
  virtual Ref<ReadOnlyProperty<EventState>> State() const = 0;
  // Tells that the work is done, which may be before or after the task of `Run` has ended.
  virtual Observable<> Complete() const = 0;
  // Starts the work. If it fails, the queue goes on with the next event.
  virtual Task<> Run() = 0;
};

// An event as an entity. It starts idle, says when it is ready, and writes `Run`.
class BaseGameEvent : public BaseDisposable, public IGameEvent {
 public:
  bool IsRepeatable() const override { return false; }
  Ref<ReadOnlyProperty<EventState>> State() const final { return _state; }
  Observable<> Complete() const final { return _complete; }

 protected:
  void SetReady(bool isReady) { _state->Set(isReady ? EventState::Ready : EventState::Idle); }
  // Does nothing once the event is disposed, which is mostly the case afterwards.
  void Finish() {
    if (!IsDisposed()) _complete->Execute();
  }

 private:
  Ref<Property<EventState>> _state = AddTo(this, New<Property<EventState>>(EventState::Idle));
  Ref<Command<>> _complete = AddTo(this, New<Command<>>());
};

}  // namespace town
