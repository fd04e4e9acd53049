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

  LoadingNode* CurrentNode() const { return _currentNode; }
  LoadingNode* NextNode() const { return _nextNode; }

  void SetNextNode(LoadingNode* node);
  bool CanRunNext() const { return _nextNode != nullptr; }
  void RunNextNode();

 private:
  LoadingNode* _currentNode = nullptr;
  LoadingNode* _nextNode = nullptr;
};

}  // namespace core::loading
