#pragma once

#include "game/core/graph/Node.h"

namespace core::graph {

class HubNode;
class StateGraph;

// What graphs of states are made of.
class StateMachineNode : public Node {};

// A state that a screen can ask for by its id. States are linked in both directions by one connection.
class StateNode : public StateMachineNode {
 public:
  // The ports through which states are linked.
  static constexpr std::initializer_list<std::string_view> LinkPorts = {"<", ">"};

  StateNode();

  void Fields(engine::Fields& f) override;

  // Another state or hub that is linked to this one, or nothing.
  StateNode* FindConnectedNode(std::string_view stateId) const;
  std::vector<HubNode*> FindConnectedHubs() const;
  bool HasConnectedExit() const;

  // Its own id, if data doesn't name another.
  std::string StateId;
  // The state components with this script id hear when the state is entered and left. Without one they go by the
  // state's.
  bool HasScript = false;
  std::string ScriptId;

  CallbackList<> StateEnterEvent;
  CallbackList<> StateExitEvent;
};

// A state that holds a graph of further states.
class HubNode final : public StateNode {
 public:
  void Fields(engine::Fields& f) override;

  Ref<StateGraph> SubGraph;
};

// Where a graph begins.
class EnterNode final : public StateMachineNode {
 public:
  EnterNode();

  StateNode* FirstConnectedState() const;
};

// What is linked to this may leave the graph, back to the hub that holds it.
class ExitNode final : public StateMachineNode {
 public:
  ExitNode();
};

}  // namespace core::graph
