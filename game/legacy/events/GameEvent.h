#pragma once

#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/events/IGameEvent.h"

namespace legacy {

// What events have in common. Each kind says when it is wanted, and what happens when it has its turn:
//
//     ServiceEvent::ServiceEvent(Ctx ctx) : _ctx(std::move(ctx)) {
//       AddTo(this, _ctx.IsMainScreenIdle->Subscribe([this](bool isIdle) { SetWanted(isIdle && HasNews()); }));
//     }
//
//     void ServiceEvent::OnRun() { ShowState("main_to_service_events"); }
class GameEvent : public BaseDisposable, public virtual IGameEvent {
 public:
  Ref<ReadOnlyProperty<EventState>> State() const final { return _state; }
  void Run() final;

 protected:
  // The state may be one that others see, too.
  explicit GameEvent(Ref<Property<EventState>> state = New<Property<EventState>>());

  virtual void OnRun() = 0;

  // Doesn't matter to an event that is running or over.
  void SetWanted(bool isWanted);
  void Complete() { _state->Set(EventState::Completed); }

  // Asks for a state of the menus and completes when `isEnd` says so of a change from one to another, or when the
  // player has the bare town before them again. It also completes when no way leads to that state.
  //
  // With a key of `EventPrefKeys`, the device remembers that they have seen it, also when they leave in the middle.
  using IsEnd = std::function<bool(const std::string& from, const std::string& to)>;
  Task<> ShowState(std::string stateId, IsEnd isEnd = {}, std::string onceKey = {});
  // The same for an event that has more to do afterwards. Answers whether the player has seen it.
  Task<bool> VisitState(std::string stateId, IsEnd isEnd = {});

  const Ref<Property<EventState>> _state;
};

}  // namespace legacy
