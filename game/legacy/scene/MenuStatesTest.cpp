/*
 * Compares two sources that nothing else here holds together: the state names written in the code,
 * and the graph of menu states in the assets. The names are gathered by searching the sources, the
 * graph by walking its links from the first state.
 */
#include <re2/re2.h>

#include "engine/assets/Assets.h"
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/test/TestGame.h"
#include "game/core/graph/StateGraph.h"

namespace legacy {

namespace {

// The states that the code of the older town asks for by name.
std::set<std::string> StatesInCode() {
  // Takes the first quoted text after the opening bracket, provided no semicolon comes before it.
  // A name that is passed in a variable isn't found.
  static const re2::RE2 request(R"((?:ChangeState|SettleIn|SettleInOver)\([^;"]*"([^"]+)\")");
  std::set<std::string> states;
  for (auto& file : std::filesystem::recursive_directory_iterator(GameFolder() / "game/legacy")) {
    if (file.path().extension() != ".cpp") continue;
    std::string code = ReadFile(file), state;
    re2::StringPiece rest = code;
    while (re2::RE2::FindAndConsume(&rest, request, &state)) states.insert(state);
  }
  return states;
}

}  // namespace

TEST(MenuStates, AWayLeadsFromTheMainScreenToEachThatCodeAsksForAndBack) {
  TestGame game;
  auto graph = The<Assets>().Load<core::graph::StateGraph>("config/legacy/MenuStates");
  graph->Init();
  std::set<std::string> reached;
  std::vector<core::graph::StateNode*> next{graph->EnterNode()->FirstConnectedState()};
  while (!next.empty()) {
    auto* state = next.back();
    next.pop_back();
    // States can link back to each other, so one seen before is skipped; otherwise the walk
    // wouldn't end.
    if (!reached.insert(state->StateId).second) continue;
    for (auto* other : state->GetConnectedNodes<core::graph::StateNode>(core::graph::StateNode::LinkPorts)) {
      next.push_back(other);
    }
  }
  for (auto& state : StatesInCode()) EXPECT_THAT(reached, testing::Contains(state));
  // The enter node isn't among the reached states, hence the 1.
  EXPECT_EQ(reached.size() + 1, graph->Nodes().size()) << "some states are out of reach";
}

}  // namespace legacy
