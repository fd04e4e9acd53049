#pragma once

#include "engine/tasks/Task.h"
#include "game/core/graph/Node.h"

namespace core::loading {

class LoadingGraph;

// A step of loading. It may take its time, and ends by choosing the output to follow.
class LoadingNode : public graph::Node {
 public:
  LoadingNode() : LoadingNode("in", graph::IO::Input, graph::Capacity::Multi) {}

  virtual void Run() {}

  // The node that this output leads to runs in the next frame. Where the output leads nowhere, loading ends.
  void SetNext(std::string_view portName);
  // Doesn't wait for the next frame.
  void RunNext();

 protected:
  LoadingNode(std::string portName, graph::IO direction, graph::Capacity capacityLimit) {
    CreatePort(std::move(portName), direction, capacityLimit);
  }

  LoadingGraph& Graph() const;
};

// Where loading begins.
class EntryNode final : public LoadingNode {
 public:
  EntryNode() : LoadingNode("entry", graph::IO::Output, graph::Capacity::Single) {}
  void Run() override { SetNext("entry"); }
};

// Goes on at the node with a certain label.
class JumpNode final : public LoadingNode {
 public:
  void Fields(engine::Fields& f) override;
  void Run() override;

  std::string JumpTo;
};

// An example: waits for six seconds, then takes one of two ways at random.
class WaitNode final : public LoadingNode {
 public:
  WaitNode();
  void Run() override;

 private:
  Task<> WaitAndChoose();
};

}  // namespace core::loading
