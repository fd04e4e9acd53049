/*
 * Implements how steps hand over to each other. A finished step names an output port, and the node
 * at its first connection is stored in the graph, to be started by a separate call. A jump
 * bypasses that slot and runs its target directly.
 */
#include "game/core/loading/LoadingNode.h"

#include "engine/base/Log.h"
#include "engine/random/Random.h"
#include "engine/tasks/Waits.h"
#include "game/core/loading/LoadingGraph.h"

namespace core::loading {

NODE_KIND(EntryNode)
NODE_KIND(JumpNode)
NODE_KIND(WaitNode)

LoadingGraph& LoadingNode::Graph() const {
  auto* graph = dynamic_cast<LoadingGraph*>(&Node::Graph());
  if (!graph) throw InvalidCast(fmt::format("The node '{}' is in a graph that loads nothing", Label));
  return *graph;
}

void LoadingNode::SetNext(std::string_view portName) {
  auto* port = GetOutputPort(portName);
  auto* other = port ? port->FirstConnection() : nullptr;
  if (!other) return;
  auto* next = dynamic_cast<LoadingNode*>(&other->Node());
  if (!next) throw InvalidCast(fmt::format("The node '{}' leads to one that loads nothing", Label));
  Graph().SetNextNode(next);
}

void LoadingNode::RunNext() {
  if (Graph().CanRunNext()) Graph().RunNextNode();
}

void JumpNode::Fields(engine::Fields& f) {
  LoadingNode::Fields(f);
  f("JumpTo", JumpTo);
}

void JumpNode::Run() {
  auto* node = Graph().FindNode([this](const Node& node) { return node.Label == JumpTo; });
  // The graph keeps the jump as its current node while the target works, until the target chooses
  // a successor.
  if (auto* target = dynamic_cast<LoadingNode*>(node)) target->Run();
}

WaitNode::WaitNode() {
  // These names have to match what `WaitAndChoose` puts together from "out" and a number; for an
  // unknown port `SetNext` chooses nothing.
  CreatePort("out0", graph::IO::Output, graph::Capacity::Multi);
  CreatePort("out1", graph::IO::Output, graph::Capacity::Multi);
}

void WaitNode::Run() { WaitAndChoose(); }

Task<> WaitNode::WaitAndChoose() {
  for (int iteration = 0; iteration < 3; ++iteration) {
    co_await Delay(2);
    Log::Info("node {} : iteration {}", Label, iteration);
  }
  SetNext(fmt::format("out{}", The<Random>().Int(0, 2)));
}

}  // namespace core::loading
