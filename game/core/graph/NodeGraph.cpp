#include "game/core/graph/NodeGraph.h"

namespace core::graph {

NodeGraph::~NodeGraph() {
  // A node that is still at work lives on.
  for (auto& node : _nodes) {
    if (node) node->_graph = nullptr;
  }
}

void NodeGraph::Fields(engine::Fields& f) { f("Nodes", _nodes); }

Node* NodeGraph::FindNode(const std::function<bool(const Node&)>& predicate) const {
  auto node = std::ranges::find_if(_nodes, [&](auto& node) { return predicate(*node); });
  return node == _nodes.end() ? nullptr : node->Get();
}

void NodeGraph::Init() {
  // What could not be read was told in the log.
  std::erase(_nodes, nullptr);
  for (auto& node : _nodes) node->_graph = this;
  for (auto& node : _nodes) node->ConnectLinks();
}

}  // namespace core::graph
