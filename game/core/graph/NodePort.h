#pragma once

namespace core::graph {

class Node;

enum class IO { Input, Output };
enum class Capacity { Multi, Single };

// A named place on a node where connections to other nodes begin or end. A connection is known to both of its ends.
class NodePort {
 public:
  NodePort(Node& node, std::string fieldName, IO direction, Capacity capacityLimit)
      : _node(&node), _fieldName(std::move(fieldName)), _direction(direction), _capacityLimit(capacityLimit) {}
  NodePort(const NodePort&) = delete;
  NodePort& operator=(const NodePort&) = delete;

  // Nothing happens between ports of the same direction. A port for a single connection gives up its old one.
  void Connect(NodePort* other);
  void Disconnect(NodePort& other);
  void ClearConnections();
  // Forgets connections to nodes or ports that are gone.
  void VerifyConnections();

  bool IsConnectedTo(const NodePort& port);
  std::vector<NodePort*> GetConnections();
  // Nothing, and one connection less, when the port at the other end is gone.
  NodePort* GetConnection(int index);
  NodePort* FirstConnection() { return IsConnected() ? GetConnection(0) : nullptr; }

  int ConnectionCount() const { return int(_connections.size()); }
  bool IsConnected() const { return !_connections.empty(); }
  bool IsInput() const { return _direction == IO::Input; }
  bool IsOutput() const { return _direction == IO::Output; }

  core::graph::Node& Node() const { return *_node; }
  const std::string& FieldName() const { return _fieldName; }
  IO Direction() const { return _direction; }
  Capacity CapacityLimit() const { return _capacityLimit; }

 private:
  // The other end, by name: the node there may go before this one does.
  struct PortConnection {
    std::string NodeId;
    std::string FieldName;
  };

  NodePort* Resolve(const PortConnection& connection) const;
  void Add(const NodePort& other);
  void Remove(const NodePort& other);

  core::graph::Node* _node;
  std::string _fieldName;
  IO _direction;
  Capacity _capacityLimit;
  std::vector<PortConnection> _connections;
};

}  // namespace core::graph
