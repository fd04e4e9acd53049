#pragma once

#include "engine/data/Fields.h"
#include "engine/scene/Register.h"
#include "game/core/graph/NodePort.h"

namespace core::graph {

class NodeGraph;

// One node of a graph that a designer made. In data it tells its kind, its id, and for each output where it leads:
//
//     {"Type": "StateNode", "Id": "shop", "StateId": "shop_screen_show", "Links": {">": ["shop_idle", "menu"]}}
class Node : public Object {
 public:
  ~Node() override;

  virtual void Fields(engine::Fields& f);
  static Ref<Node> KindFor(const Json& data);

  const std::string& Id() const { return _guid; }
  // The graph that holds it.
  NodeGraph& Graph() const;

  // The name that people see.
  std::string Label;

  // Nothing when there is none with this name, or of this direction.
  NodePort* GetPort(std::string_view name) const;
  NodePort* GetInputPort(std::string_view name) const;
  NodePort* GetOutputPort(std::string_view name) const;
  bool HasPort(std::string_view name) const { return GetPort(name) != nullptr; }

  std::vector<NodePort*> Ports() const;
  std::vector<NodePort*> Inputs() const { return Ports(IO::Input); }
  std::vector<NodePort*> Outputs() const { return Ports(IO::Output); }

  // What the ports do under these names, for all of them.
  void ClearConnections();
  void VerifyConnections();

  // The nodes of a kind at the other ends of these ports. One that is linked through several comes several times.
  template <class T>
  std::vector<T*> GetConnectedNodes(std::initializer_list<std::string_view> portNames) const {
    std::vector<T*> nodes;
    for (auto name : portNames) {
      auto* port = GetPort(name);
      if (!port) continue;
      for (auto* other : port->GetConnections()) {
        if (auto* node = dynamic_cast<T*>(&other->Node())) nodes.push_back(node);
      }
    }
    return nodes;
  }

  virtual void OnConnectionCreated(NodePort& /*output*/, NodePort& /*input*/) {}
  virtual void OnConnectionRemoved(NodePort& /*port*/) {}

 protected:
  Node() = default;

  // A second port of the same name is not made.
  void CreatePort(std::string name, IO direction, Capacity capacityLimit);

  // Disposed with the node, first to last.
  std::vector<Ref<IDisposable>> Disposables;

 private:
  friend class NodeGraph;

  std::vector<NodePort*> Ports(IO direction) const;
  void ConnectLinks();

  std::string _type;
  std::string _guid;
  NodeGraph* _graph = nullptr;
  std::vector<std::unique_ptr<NodePort>> _ports;
  tsl::ordered_map<std::string, std::vector<std::string>> _links;
};

bool RegisterKind(std::string_view name, Ref<Node> (*make)());

// Makes a kind of node known to data; stands in its .cpp file.
#define NODE_KIND(Type)                                \
  [[maybe_unused]] static const bool is##Type##Known = \
      core::graph::RegisterKind(#Type, [] { return Ref<core::graph::Node>(New<Type>()); });

}  // namespace core::graph
