/*
 * Gives the nodes of a state graph their ports and answers what a state is linked to. Searches
 * from a state look through both ports, so it doesn't matter which end of a link the data names.
 * An enter node has just an output and an exit node just an input.
 */
#include "game/core/graph/StateNodes.h"

#include "game/core/graph/StateGraph.h"

namespace core::graph {

NODE_KIND(StateNode)
NODE_KIND(HubNode)
NODE_KIND(EnterNode)
NODE_KIND(ExitNode)

StateNode::StateNode() {
  CreatePort("<", IO::Input, Capacity::Multi);
  CreatePort(">", IO::Output, Capacity::Multi);
}

void StateNode::Fields(engine::Fields& f) {
  StateMachineNode::Fields(f);
  f("StateId", StateId);
  f("HasScript", HasScript);
  f("ScriptId", ScriptId);
}

StateNode* StateNode::FindConnectedNode(std::string_view stateId) const {
  for (auto* node : GetConnectedNodes<StateNode>(LinkPorts)) {
    // Where several linked nodes share an id, the first wins.
    if (node->StateId == stateId) return node;
  }
  return nullptr;
}

std::vector<HubNode*> StateNode::FindConnectedHubs() const { return GetConnectedNodes<HubNode>(LinkPorts); }

bool StateNode::HasConnectedExit() const { return !GetConnectedNodes<ExitNode>(LinkPorts).empty(); }

void HubNode::Fields(engine::Fields& f) {
  StateNode::Fields(f);
  f("SubGraph", SubGraph);
}

// A single link, so that a graph has one beginning.
EnterNode::EnterNode() { CreatePort(">", IO::Output, Capacity::Single); }

StateNode* EnterNode::FirstConnectedState() const {
  auto states = GetConnectedNodes<StateNode>({">"});
  return states.empty() ? nullptr : states.front();
}

ExitNode::ExitNode() { CreatePort("<", IO::Input, Capacity::Multi); }

}  // namespace core::graph
