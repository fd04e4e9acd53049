/*
 * Ties a scene component to the state nodes that share its `_scriptId`. `OnAwake` finds the state
 * machine, `OnEnable` subscribes to the enter and exit events of the matching nodes, and
 * `OnDisable` ends these subscriptions. The machine has to be known before `OnEnable`, or no nodes
 * are found and nothing is subscribed.
 */
#include "game/core/graph/State.h"

#include "engine/base/Failure.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "game/core/graph/StateMachine.h"

namespace core::graph {

COMPONENT(State)

void State::Fields(engine::Fields& f) { f("ScriptId", _scriptId); }

void State::OnAwake() {
  if (_scriptId.empty()) Log::Warning("StateMachine :: Empty StateLink {}", Owner().Name());
  _stateMachine = The<World>().Find<StateMachine>();
  if (!_stateMachine) throw NullReference("There is no state machine in the scene");
  // Reached only with a state machine at hand.
  Init();
}

void State::OnEnable() {
  for (auto* node : FindNodes("connect")) {
    // The callbacks hold `this`, so their bindings are kept to be disposed when the component is
    // disabled.
    _bindings.push_back(node->StateEnterEvent.Add([this] { OnEnter(); }));
    _bindings.push_back(node->StateExitEvent.Add([this] { OnExit(); }));
  }
}

void State::OnDisable() {
  // Called just for its warning; the bindings below are enough to unsubscribe.
  FindNodes("disconnect");
  // The list is emptied before the first `Dispose`, so the next `OnEnable` starts afresh.
  for (auto& binding : std::exchange(_bindings, {})) binding->Dispose();
}

std::vector<StateNode*> State::FindNodes(std::string_view purpose) const {
  std::vector<StateNode*> nodes;
  if (_stateMachine) {
    auto known = _stateMachine->StateMap().find(_scriptId);
    if (known != _stateMachine->StateMap().end()) nodes = known->second;
  }
  if (nodes.empty()) {
    Log::Warning("State: {} scriptId {} can't find node to {}", Owner().Name(), _scriptId, purpose);
  }
  return nodes;
}

void State::OnEnter() { Log::Info("StateMachine :: Enter state {} on {}", _scriptId, Owner().Name()); }

void State::OnExit() { Log::Info("StateMachine :: Exit state {} on {}", _scriptId, Owner().Name()); }

}  // namespace core::graph
