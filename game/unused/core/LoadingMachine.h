#pragma once

#include "game/core/containers/Singleton.h"
#include "game/core/loading/LoadingGraph.h"

namespace core::loading {

// Runs a graph of loading steps, at most one in each frame.
class LoadingMachineBehavior final : public SingletonPersistent<LoadingMachineBehavior> {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnUpdate() override;

  const Ref<LoadingGraph>& Graph() const { return _graph; }

 private:
  Ref<LoadingGraph> _graph;
};

// How far the live machine has come.
namespace LoadingMachine {

// Empty without a live machine.
Ref<LoadingGraph> Graph();
Ref<LoadingNode> CurrentNode();
const std::string& CurrentNodeLabel();

}  // namespace LoadingMachine

}  // namespace core::loading
