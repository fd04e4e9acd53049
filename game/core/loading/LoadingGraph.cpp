/*
 * Passes loading from step to step through two slots, one for the step at work and one for the
 * chosen successor.
 */
#include "game/core/loading/LoadingGraph.h"

#include "engine/base/Log.h"

namespace core::loading {

RECORD(LoadingGraph)

void LoadingGraph::Init() {
  NodeGraph::Init();
  auto* entry = FindNode([](const graph::Node& node) { return dynamic_cast<const EntryNode*>(&node) != nullptr; });
  if (!entry) return;
  _currentNode = static_cast<EntryNode*>(entry);
  _currentNode->Run();
}

void LoadingGraph::SetNextNode(Ref<LoadingNode> node) {
  _currentNode = nullptr;
  _nextNode = std::move(node);
}

void LoadingGraph::RunNextNode() {
  Log::Info("Loading: Run {}", _nextNode->Label);
  // The slot is emptied before the step runs, because `Run` may choose a successor at once, as the
  // entry does.
  _currentNode = std::exchange(_nextNode, nullptr);
  _currentNode->Run();
}

}  // namespace core::loading
