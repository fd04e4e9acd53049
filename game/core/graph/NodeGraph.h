#pragma once

#include "game/core/graph/Node.h"

namespace core::graph {

// Nodes and how they are linked; an asset that designers make and the game only reads.
class NodeGraph : public Object {
 public:
  ~NodeGraph() override;

  virtual void Fields(engine::Fields& f);

  const std::vector<Ref<Node>>& Nodes() const { return _nodes; }

  // The first that matches, or nothing.
  Node* FindNode(const std::function<bool(const Node&)>& predicate) const;

  // Links the nodes as their data tells. Whoever walks a graph does this first; doing it again changes nothing.
  virtual void Init();

 protected:
  NodeGraph() = default;

 private:
  std::vector<Ref<Node>> _nodes;
};

}  // namespace core::graph
