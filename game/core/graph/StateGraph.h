#pragma once

#include "game/core/graph/NodeGraph.h"
#include "game/core/graph/StateNodes.h"

namespace core::graph {

// States and the ways between them. A hub among them leads down into a graph of its own.
class StateGraph final : public NodeGraph {
 public:
  struct Place {
    StateGraph* Graph;
    StateNode* Node;
  };

  void Init() override;

  core::graph::EnterNode* EnterNode() const { return _enterNode; }
  core::graph::ExitNode* ExitNode() const { return _exitNode; }
  // The hub through which this graph was last entered, or nothing.
  HubNode* PrevHub() const { return _prevHub; }

  // Where one comes to from a state of this graph by asking for another one; nothing when no link leads there.
  std::optional<Place> ChangeState(StateNode& current, std::string_view stateId);

 private:
  std::optional<Place> EnterHub(StateNode& current, std::string_view stateId);
  std::optional<Place> LeaveToHub(std::string_view stateId);

  core::graph::EnterNode* _enterNode = nullptr;
  core::graph::ExitNode* _exitNode = nullptr;
  HubNode* _prevHub = nullptr;
};

}  // namespace core::graph
