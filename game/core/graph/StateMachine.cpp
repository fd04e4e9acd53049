/*
 * Holds the active node and graph and moves them when a requested id can be reached. The static
 * calls go through a shared module to the live machine, and the module also keeps the lock date
 * and the step count. OnAwake prepares the graphs, OnStart announces the first state, and OnUpdate
 * carries out a request kept from a pause.
 */
#include "game/core/graph/StateMachine.h"

#include "engine/base/Log.h"
#include "engine/base/WeakRef.h"
#include "engine/frame/Clock.h"

namespace core::graph {

COMPONENT(StateMachine)

namespace {

struct LiveMachine final : Module {
  WeakRef<StateMachine> Machine;
  double LockDate = 0;
  int StepsTaken = 0;
};

}  // namespace

bool StateMachine::ChangeState(const std::string& stateId) {
  auto& live = The<LiveMachine>();
  // The lock date itself still counts as locked.
  if (The<Clock>().Time() <= live.LockDate || !live.Machine) return false;
  return live.Machine->SwitchTo(stateId);
}

void StateMachine::LockState(float delay) { The<LiveMachine>().LockDate = The<Clock>().Time() + delay; }

Ref<StateNode> StateMachine::GetActiveNode() {
  auto machine = The<LiveMachine>().Machine.Lock();
  return machine ? machine->_activeNode : nullptr;
}

int StateMachine::StepsTaken() { return The<LiveMachine>().StepsTaken; }

void StateMachine::Fields(engine::Fields& f) { f("MainGraph", _mainGraph); }

void StateMachine::OnAwake() {
  The<LiveMachine>().Machine = this;
  // Must come before EnterNode is asked, because Init finds that node.
  Collect(*_mainGraph);
  _activeGraph = _mainGraph;
  if (auto* enter = _mainGraph->EnterNode()) _activeNode = enter->FirstConnectedState();
}

void StateMachine::Collect(StateGraph& graph) {
  // Stops at a graph already seen, so hubs that lead in a circle don't recurse forever.
  if (!_graphs.insert(&graph).second) return;
  graph.Init();
  for (auto& node : graph.Nodes()) {
    auto hub = node.As<HubNode>();
    if (hub && hub->SubGraph) Collect(*hub->SubGraph);
    if (auto state = node.As<StateNode>()) _stateMap[state->ScriptId].push_back(state.Get());
  }
}

void StateMachine::OnStart() {
  if (_activeNode) _activeNode->StateEnterEvent.CallEach();
}

void StateMachine::OnUpdate() {
  // The copy is needed: SwitchTo clears _nextStateId while it still reads its argument. During a
  // lock the request stays and is tried again next frame.
  if (!_paused && !_nextStateId.empty()) ChangeState(std::string(_nextStateId));
}

bool StateMachine::SwitchTo(const std::string& stateId) {
  if (stateId.empty() || !_activeNode) return false;
  if (_paused) {
    _nextStateId = stateId;
    return false;
  }
  // Dropped before the outcome is known, so an impossible request isn't repeated each frame.
  _nextStateId.clear();

  std::string oldId = _activeNode->StateId;
  auto place = _activeGraph->ChangeState(*_activeNode, stateId);
  if (!place) {
    if (oldId == stateId) {
      Log::Warning("StateMachine :: State {} already active", stateId);
      return true;
    }
    Log::Warning("StateMachine :: Transition {} -> {} not exists", oldId, stateId);
    return false;
  }

  Log::Info("StateMachine :: Transition {} -> {} OK", oldId, stateId);
  ++The<LiveMachine>().StepsTaken;
  // Exit callbacks still see the old node as active, enter callbacks the new one.
  _activeNode->StateExitEvent.CallEach();
  _activeGraph = place->Graph;
  _activeNode = place->Node;
  _activeNode->StateEnterEvent.CallEach();
  _stateChanged.OnNextEach(oldId, stateId);
  return true;
}

}  // namespace core::graph
