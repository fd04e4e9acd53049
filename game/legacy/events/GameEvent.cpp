#include "game/legacy/events/GameEvent.h"

#include "engine/scene/World.h"
#include "game/legacy/menus/ShowMenu.h"

namespace legacy {

using core::graph::StateMachine;

GameEvent::GameEvent(Ref<Property<EventState>> state) : _state(std::move(state)) {}

void GameEvent::Run() {
  _state->Set(EventState::Running);
  OnRun();
}

void GameEvent::SetWanted(bool isWanted) {
  if (_state->Value() <= EventState::Ready) _state->Set(isWanted ? EventState::Ready : EventState::Idle);
}

void GameEvent::ShowState(const std::string& stateId, IsEnd isEnd) {
  auto ends = [isEnd = std::move(isEnd)](const std::string& from, const std::string& to) {
    return to == "main_screen_idle" || (isEnd && isEnd(from, to));
  };
  // The change comes while it is asked for.
  auto machine = The<World>().Find<StateMachine>();
  AddTo(this, machine->OnStateChanged().Where(ends).First().Subscribe([this] { Complete(); }));
  if (!ShowMenu(stateId)) Complete();
}

}  // namespace legacy
