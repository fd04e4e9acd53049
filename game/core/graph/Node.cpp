/*
 * Makes graph nodes from data and manages their ports. Each kind registers a maker under its name,
 * and `KindFor` looks it up by the "Type" in the data. A node owns its ports but reaches other
 * nodes only through its graph, which must have set `_graph` first. `ConnectLinks` then turns the
 * ids in `_links` into connections between ports.
 */
#include "game/core/graph/Node.h"

#include "engine/base/Log.h"
#include "game/core/graph/NodeGraph.h"

namespace core::graph {

RECORD(Node)

namespace {

std::map<std::string, Ref<Node> (*)(), std::less<>>& Kinds() {
  // Built on first use, because kinds register from static variables in other .cpp files, whose
  // order of initialization is not fixed.
  static std::map<std::string, Ref<Node> (*)(), std::less<>> kinds;
  return kinds;
}

}  // namespace

// A name that is already taken keeps its first maker, and the result is false.
bool RegisterKind(std::string_view name, Ref<Node> (*make)()) { return Kinds().emplace(name, make).second; }

Ref<Node> Node::KindFor(const Json& data) {
  std::string type = data.value("Type", "");
  auto kind = Kinds().find(type);
  if (kind == Kinds().end()) throw BadData(fmt::format("there is no kind of node '{}'", type));
  return kind->second();
}

Node::~Node() {
  // Each item gets a `LogFailures` call of its own; an exception that left a destructor would end
  // the program.
  for (auto& item : Disposables) LogFailures([&] { item->Dispose(); });
}

void Node::Fields(engine::Fields& f) {
  f("Type", _type);
  f("Id", _guid);
  f("Label", Label);
  f("Links", _links);
}

NodeGraph& Node::Graph() const {
  // A node is in no graph before `NodeGraph::Init` and again once its graph is destroyed.
  if (!_graph) throw InvalidOperation(fmt::format("The node '{}' is in no graph", _guid));
  return *_graph;
}

NodePort* Node::GetPort(std::string_view name) const {
  auto port = std::ranges::find_if(_ports, [name](auto& port) { return port->FieldName() == name; });
  return port == _ports.end() ? nullptr : port->get();
}

NodePort* Node::GetInputPort(std::string_view name) const {
  auto* port = GetPort(name);
  return port && port->IsInput() ? port : nullptr;
}

NodePort* Node::GetOutputPort(std::string_view name) const {
  auto* port = GetPort(name);
  return port && port->IsOutput() ? port : nullptr;
}

std::vector<NodePort*> Node::Ports() const {
  std::vector<NodePort*> ports;
  for (auto& port : _ports) ports.push_back(port.get());
  return ports;
}

std::vector<NodePort*> Node::Ports(IO direction) const {
  auto ports = Ports();
  std::erase_if(ports, [direction](auto* port) { return port->Direction() != direction; });
  return ports;
}

void Node::CreatePort(std::string name, IO direction, Capacity capacityLimit) {
  // Ports are held by pointer, so that the `NodePort*` given out stay valid when the list grows.
  if (!HasPort(name)) _ports.push_back(std::make_unique<NodePort>(*this, std::move(name), direction, capacityLimit));
}

void Node::ClearConnections() {
  for (auto& port : _ports) port->ClearConnections();
}

void Node::VerifyConnections() {
  for (auto& port : _ports) port->VerifyConnections();
}

// Runs only after every node of the graph knows its graph, since the ports at both ends look each
// other up through it. A link that leads nowhere is logged and the others are still made.
void Node::ConnectLinks() {
  for (auto& [portName, targets] : _links) {
    auto* output = GetOutputPort(portName);
    if (!output) {
      Log::Error("The node '{}' has no output '{}'", _guid, portName);
      continue;
    }
    for (auto& id : targets) {
      auto* target = _graph->FindNode([&](const Node& node) { return node.Id() == id; });
      auto inputs = target ? target->Inputs() : std::vector<NodePort*>();
      if (inputs.empty()) {
        Log::Error("The node '{}' is linked to '{}', which is no node that one can come to", _guid, id);
      } else {
        // Data names only the target node, so the link goes to the input that was created first.
        output->Connect(inputs.front());
      }
    }
  }
}

}  // namespace core::graph
