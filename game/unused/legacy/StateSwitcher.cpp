/*
 * Keeps a table of state makers and moves between the states they make. Each id that arrives
 * through OnSetState is looked up, the current state is left, and a new one is made, initialised
 * and entered, in that order.
 */
#include "game/unused/legacy/StateSwitcher.h"

#include "engine/base/Failure.h"
#include "game/legacy/maps/UserInterfaceContent.h"

namespace legacy {

StateMap::StateMap(const std::vector<std::pair<std::string, StateType>>& types) {
  for (auto& [id, type] : types) {
    // try_emplace leaves the first entry alone and reports false for a repeated id.
    if (!_states.try_emplace(id, type).second) throw InvalidOperation("Duplicating state id : " + id);
  }
}

const StateMap::StateType& StateMap::GetStateType(const std::string& stateId) const {
  auto state = _states.find(stateId);
  if (state == _states.end()) throw InvalidOperation("State with id : " + stateId + " doesn't exists");
  return state->second;
}

StateSwitcher::StateSwitcher(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.OnSetState.Subscribe([this](const std::string& stateId) { SetState(stateId); }));
}

// A state that doesn't exist is found out before the current one is left.
void StateSwitcher::SetState(const std::string& stateId) {
  auto makeState = _ctx.GetStateType(stateId);
  // There is no state to leave the first time.
  if (_currentState) _currentState->OnExit();
  _currentState = makeState();
  _currentState->Init(_ctx.UiContent, *this);
  _currentState->OnEnter();
}

}  // namespace legacy
