/*
 * The behaviour owns the graph and drives it from its updates, by at most one node per update.
 * `LoadingMachine` gives others access to it through the single instance.
 */
#include "game/unused/core/LoadingMachine.h"

namespace core::loading {

COMPONENT(LoadingMachineBehavior)

void LoadingMachineBehavior::Fields(engine::Fields& f) {
  SingletonPersistent::Fields(f);
  f("Graph", _graph);
}

void LoadingMachineBehavior::OnAwake() {
  SingletonPersistent::OnAwake();
  // Only the instance in charge prepares its graph; a duplicate leaves its own alone.
  if (Instance().Get() == this) _graph->Init();
}

void LoadingMachineBehavior::OnUpdate() {
  if (_graph->CanRunNext()) _graph->RunNextNode();
}

Ref<LoadingGraph> LoadingMachine::Graph() {
  auto machine = LoadingMachineBehavior::Instance();
  return machine ? machine->Graph() : nullptr;
}

// Needs a machine to exist, as `Graph` gives null without one.
Ref<LoadingNode> LoadingMachine::CurrentNode() { return Graph()->CurrentNode(); }

const std::string& LoadingMachine::CurrentNodeLabel() { return CurrentNode()->Label; }

}  // namespace core::loading
