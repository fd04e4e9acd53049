#pragma once

#include "game/core/graph/NodeGraph.h"
#include "game/core/loading/LoadingNode.h"

namespace core::loading {

// The steps of loading as a designer has linked them. At any time one of them is at work, or the next one is chosen
// and waits for its frame; when neither is so, everything is loaded.
class LoadingGraph final : public graph::NodeGraph {
 public:
  // Starts at the entry.
  void Init() override;

  const Ref<LoadingNode>& CurrentNode() const { return _currentNode; }
  const Ref<LoadingNode>& NextNode() const { return _nextNode; }

  void SetNextNode(Ref<LoadingNode> node);
  bool CanRunNext() const { return _nextNode != nullptr; }
  void RunNextNode();

 private:
  Ref<LoadingNode> _currentNode;
  Ref<LoadingNode> _nextNode;
};

}  // namespace core::loading
