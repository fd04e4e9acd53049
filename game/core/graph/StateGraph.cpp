/*
 * Resolves a requested state id to the graph and node it leads to, firing no events. A linked node
 * is tried first, then the first state behind a linked hub, and last the way out through an exit.
 * A graph needs its Init before a hub can lead into it, since that is where the enter node is
 * found.
 */
#include "game/core/graph/StateGraph.h"

namespace core::graph {

RECORD(StateGraph)

void StateGraph::Init() {
  NodeGraph::Init();
  for (auto& node : Nodes()) {
    if (auto state = node.As<StateNode>()) {
      if (state->StateId.empty()) state->StateId = state->Id();
      if (!state->HasScript) state->ScriptId = state->StateId;
    }
    if (auto enter = node.As<core::graph::EnterNode>()) _enterNode = enter.Get();
    if (auto exit = node.As<core::graph::ExitNode>()) _exitNode = exit.Get();
  }
}

std::optional<StateGraph::Place> StateGraph::ChangeState(StateNode& current, std::string_view stateId) {
  if (auto* node = current.FindConnectedNode(stateId)) return Place{this, node};
  if (auto place = EnterHub(current, stateId)) return place;
  if (current.HasConnectedExit()) return LeaveToHub(stateId);
  return {};
}

std::optional<StateGraph::Place> StateGraph::EnterHub(StateNode& current, std::string_view stateId) {
  for (auto* hub : current.FindConnectedHubs()) {
    auto* enter = hub->SubGraph ? hub->SubGraph->EnterNode() : nullptr;
    auto* first = enter ? enter->FirstConnectedState() : nullptr;
    if (!first || first->StateId != stateId) continue;
    // LeaveToHub goes back through this hub.
    hub->SubGraph->_prevHub = hub;
    return Place{hub->SubGraph.Get(), first};
  }
  return {};
}

std::optional<StateGraph::Place> StateGraph::LeaveToHub(std::string_view stateId) {
  auto* above = _prevHub ? dynamic_cast<StateGraph*>(&_prevHub->Graph()) : nullptr;
  if (!above) return {};

  // Asking from the hub, as if it were the current state, lets a request climb several levels.
  auto place = _prevHub->StateId == stateId ? Place{above, _prevHub} : above->ChangeState(*_prevHub, stateId);
  // Cleared only on success: after a refusal the way back is still needed.
  if (place) _prevHub = nullptr;
  return place;
}

}  // namespace core::graph
