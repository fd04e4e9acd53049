/*
 * Keeps connections between ports as pairs of node id and port name, one entry at each end.
 * Whoever needs the other port looks it up anew through the graph, so a vanished node leaves an
 * entry that finds nothing, not a dangling pointer. `Connect` and `Disconnect` change both ends
 * before they tell the nodes.
 */
#include "game/core/graph/NodePort.h"

#include "game/core/graph/NodeGraph.h"

namespace core::graph {

NodePort* NodePort::Resolve(const PortConnection& connection) const {
  auto* node = _node->Graph().FindNode([&](const auto& other) { return other.Id() == connection.NodeId; });
  return node ? node->GetPort(connection.FieldName) : nullptr;
}

NodePort* NodePort::GetConnection(int index) {
  auto* port = Resolve(_connections.at(index));
  // Later connections move down by one, so the same index then means the next of them.
  if (!port) _connections.erase(_connections.begin() + index);
  return port;
}

std::vector<NodePort*> NodePort::GetConnections() {
  // Done first, so that the list below holds no null pointers.
  VerifyConnections();
  std::vector<NodePort*> ports;
  for (auto& connection : _connections) ports.push_back(Resolve(connection));
  return ports;
}

void NodePort::VerifyConnections() {
  std::erase_if(_connections, [this](auto& connection) { return !Resolve(connection); });
}

bool NodePort::IsConnectedTo(const NodePort& port) {
  return std::ranges::any_of(_connections, [&](auto& connection) { return Resolve(connection) == &port; });
}

void NodePort::Connect(NodePort* other) {
  // An existing connection must return here, or a port for a single one would drop it and make it
  // again.
  if (!other || other == this || other->_direction == _direction || IsConnectedTo(*other)) return;

  // Old connections go before the new one is added, or they would take it with them.
  for (auto* port : {other, this}) {
    if (port->_capacityLimit == Capacity::Single) port->ClearConnections();
  }
  Add(*other);
  if (!other->IsConnectedTo(*this)) other->Add(*this);

  auto& output = IsOutput() ? *this : *other;
  auto& input = IsOutput() ? *other : *this;
  _node->OnConnectionCreated(output, input);
  other->_node->OnConnectionCreated(output, input);
}

void NodePort::Disconnect(NodePort& other) {
  Remove(other);
  other.Remove(*this);
  _node->OnConnectionRemoved(*this);
  other._node->OnConnectionRemoved(other);
}

void NodePort::ClearConnections() {
  // Each round takes out the first entry: `GetConnection` drops it if its port is gone, otherwise
  // `Disconnect` removes it at both ends.
  while (IsConnected()) {
    if (auto* other = GetConnection(0)) Disconnect(*other);
  }
}

void NodePort::Add(const NodePort& other) { _connections.push_back({other._node->Id(), other._fieldName}); }

void NodePort::Remove(const NodePort& other) {
  std::erase_if(_connections, [&](auto& connection) { return Resolve(connection) == &other; });
}

}  // namespace core::graph
