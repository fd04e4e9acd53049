/*
 * Takes an event from Idle or Ready through Running to Completed, and ties its end to a visit to a
 * state of the menus. ShowState wraps VisitState and completes the event whether or not the visit
 * came about.
 */
#include "game/legacy/events/GameEvent.h"

#include "engine/scene/World.h"
#include "engine/tasks/CompletionSource.h"
#include "game/core/graph/StateMachine.h"
#include "game/legacy/events/GameEventsPrefs.h"
#include "game/legacy/menus/ShowMenu.h"

namespace legacy {

using core::graph::StateMachine;

GameEvent::GameEvent(Ref<Property<EventState>> state) : _state(std::move(state)) {}

void GameEvent::Run() {
  // Set before OnRun, which may complete the event at once.
  _state->Set(EventState::Running);
  OnRun();
}

void GameEvent::SetWanted(bool isWanted) {
  // Relies on the order of EventState, where Running and Completed come after Ready.
  if (_state->Value() <= EventState::Ready) _state->Set(isWanted ? EventState::Ready : EventState::Idle);
}

Task<> GameEvent::ShowState(std::string stateId, IsEnd isEnd, std::string onceKey) {
  // Stored before the visit, so that leaving midway counts as seen, and taken back below if no
  // menu opened.
  if (!onceKey.empty()) SetEventPref(onceKey, EventState::Completed);
  bool isSeen = co_await VisitState(std::move(stateId), std::move(isEnd));
  if (!isSeen && !onceKey.empty()) SetEventPref(onceKey, EventState::Idle);
  Complete();
}

Task<bool> GameEvent::VisitState(std::string stateId, IsEnd isEnd) {
  auto ends = [isEnd = std::move(isEnd)](const std::string& from, const std::string& to) {
    return to == "main_screen_idle" || (isEnd && isEnd(from, to));
  };
  // The change comes while it is asked for.
  CompletionSource<> ended;
  auto menus = The<World>().Find<StateMachine>();
  AddTo(this, menus->OnStateChanged().Where(ends).First().Subscribe([ended] { ended.Complete(); }));
  if (!ShowMenu(stateId)) co_return false;
  co_await ended.GetTask();
  co_return true;
}

}  // namespace legacy
