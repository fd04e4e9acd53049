/*
 * Checks how ports connect, replace and forget connections, on a small graph read from JSON. Its
 * three nodes have no links in the data, so each test begins unconnected and makes its own.
 */
#include "engine/data/Records.h"
#include "game/core/graph/StateGraph.h"

namespace core::graph {

namespace {

struct NodePortTest : testing::Test {
  NodePortTest() {
    Graph = FromJsonText<Ref<StateGraph>>(R"({"Nodes": [
      {"Type": "EnterNode", "Id": "enter"}, {"Type": "StateNode", "Id": "a"}, {"Type": "StateNode", "Id": "b"}]})");
    // Gives the nodes their graph, without which no port could look up the other end.
    Graph->Init();
  }

  // Nodes are numbered as in the data: 0 is "enter", 1 is "a", 2 is "b".
  NodePort* Port(int node, std::string_view name) { return Graph->Nodes()[node]->GetPort(name); }

  Ref<StateGraph> Graph;
};

}  // namespace

TEST_F(NodePortTest, ConnectsOutputsWithInputsAndBothKnow) {
  auto *from = Port(1, ">"), *to = Port(2, "<");
  from->Connect(to);
  from->Connect(to);
  from->Connect(Port(2, ">"));

  // The repeated call added nothing, and neither did the one from output to output.
  EXPECT_EQ(from->ConnectionCount(), 1);
  EXPECT_EQ(to->FirstConnection(), from);

  to->Disconnect(*from);
  EXPECT_FALSE(from->IsConnected());
}

TEST_F(NodePortTest, APortForOneConnectionGivesUpTheOldOne) {
  auto* enter = Port(0, ">");
  enter->Connect(Port(1, "<"));
  enter->Connect(Port(2, "<"));

  EXPECT_EQ(enter->GetConnections(), std::vector{Port(2, "<")});
  EXPECT_FALSE(Port(1, "<")->IsConnected());
}

TEST_F(NodePortTest, ANodeLinkedThroughBothPortsComesTwice) {
  Port(1, ">")->Connect(Port(2, "<"));
  Port(1, "<")->Connect(Port(2, ">"));
  // "b" is at the other end of both ports of "a", and `GetConnectedNodes` goes through them one by
  // one.
  EXPECT_EQ(Graph->Nodes()[1]->GetConnectedNodes<StateNode>(StateNode::LinkPorts).size(), 2);
}

}  // namespace core::graph
