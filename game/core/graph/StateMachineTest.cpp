/*
 * Runs a state machine on two small graphs, a main one and one behind a hub, read from files that
 * the fixture writes. A shared diary records what the shop state and the change stream tell, so
 * that tests can compare both content and order. Each test then asks for states through the static
 * calls and checks the answer, the active state or the diary.
 */
#include "game/core/graph/StateMachine.h"

#include "engine/assets/Assets.h"
#include "engine/assets/ObjectReader.h"
#include "engine/files/File.h"
#include "engine/files/PersistentData.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/core/graph/State.h"

namespace core::graph {

namespace {

// Global because the scene reader creates the ShopState, so the fixture has no chance to hand it a
// target.
std::string diary;

class ShopState final : public State {
 public:
  void OnEnter() override { diary += "shop enters; "; }
  void OnExit() override { diary += "shop exits; "; }
};
COMPONENT(ShopState)

// Menu and shop are linked, and so are the menu and the hub of the games, whose first state is the list.
constexpr auto MainGraph = R"({"Nodes": [
  {"Type": "EnterNode", "Id": "enter", "Links": {">": ["menu"]}},
  {"Type": "StateNode", "Id": "menu", "StateId": "menu", "Links": {">": ["shop", "games"]}},
  {"Type": "StateNode", "Id": "shop", "StateId": "shop", "HasScript": true, "ScriptId": "shop_script"},
  {"Type": "HubNode", "Id": "games", "StateId": "games", "SubGraph": "graphs/Games"}
]})";
// Only the list is linked to the exit, so the level has to go back through the list to get out.
constexpr auto GamesGraph = R"({"Nodes": [
  {"Type": "EnterNode", "Id": "enter", "Links": {">": ["list"]}},
  {"Type": "StateNode", "Id": "list", "StateId": "list", "Links": {">": ["level", "exit"]}},
  {"Type": "StateNode", "Id": "level", "StateId": "level"},
  {"Type": "ExitNode", "Id": "exit"}
]})";

constexpr auto Scene = R"([
  {"name": "Screens", "core.graph.ShopState": {"ScriptId": "shop_script"}},
  {"name": "Machine", "core.graph.StateMachine": {"MainGraph": "graphs/Main"}}
])";

struct StateMachineTest : testing::Test {
  StateMachineTest() {
    // The diary outlives each fixture, so leftovers of an earlier test must go.
    diary.clear();
    auto& files = The<PersistentData>();
    The<Assets>().AddFolder(files.Folder());
    // The files must exist before the scene is read, since the machine and the hub name their
    // graphs by path.
    WriteFile(files.PathOf("graphs/Main.json"), MainGraph);
    WriteFile(files.PathOf("graphs/Games.json"), GamesGraph);

    The<World>().ActiveScene().Add(ObjectReader("main.json").Read(ParseJson(Scene)));
    Machine = The<World>().Find<StateMachine>();
    AddTo(Game, Machine->OnStateChanged().Subscribe([](const std::string& from, const std::string& to) {
      diary += fmt::format("{} to {}; ", from, to);
    }));
    // ChangeState refuses while the clock stands at 0, the initial lock date.
    Game.Frame();
  }

  static std::string ActiveState() { return StateMachine::GetActiveNode()->StateId; }

  // Declared first, so that it exists before the constructor body uses the engine and is destroyed
  // after the machine reference.
  TestGame Game;
  Ref<StateMachine> Machine;
};

}  // namespace

TEST_F(StateMachineTest, GoesOnlyWhereALinkLeadsAndTellsItInOrder) {
  EXPECT_EQ(ActiveState(), "menu");

  EXPECT_TRUE(StateMachine::ChangeState("shop"));
  // Finds no link from the shop to itself, but answers true because the ids are equal. It leaves
  // no trace in the diary.
  EXPECT_TRUE(StateMachine::ChangeState("shop")) << "it is there already";
  EXPECT_FALSE(StateMachine::ChangeState("games")) << "the shop is not linked to the games";
  EXPECT_TRUE(StateMachine::ChangeState("menu"));

  EXPECT_EQ(diary, "shop enters; menu to shop; shop exits; shop to menu; ");
}

TEST_F(StateMachineTest, AScreenThatFailsHoldsUpNobody) {
  Game.ExpectError("broken on purpose");
  // The active node is the menu here, so its exit callback throws in the middle of the change,
  // before the shop is entered.
  StateMachine::GetActiveNode()->StateExitEvent.Add([] { throw std::runtime_error("broken on purpose"); });
  EXPECT_TRUE(StateMachine::ChangeState("shop"));
  EXPECT_EQ(diary, "shop enters; menu to shop; ");
}

TEST_F(StateMachineTest, AHubLeadsIntoItsOwnGraphAndAnExitOutOfIt) {
  // The menu has no link to the list itself: the way goes through the hub, whose enter node points
  // to it.
  EXPECT_TRUE(StateMachine::ChangeState("list"));
  EXPECT_TRUE(StateMachine::ChangeState("level"));
  EXPECT_FALSE(StateMachine::ChangeState("menu")) << "the level has no exit";
  EXPECT_TRUE(StateMachine::ChangeState("list"));
  EXPECT_TRUE(StateMachine::ChangeState("menu")) << "which is linked to the hub";
  EXPECT_EQ(Machine->ActiveGraph()->PrevHub(), nullptr);

  EXPECT_TRUE(StateMachine::ChangeState("list"));
  // The hub's own id is asked for from inside, so the exit ends on the hub and not on one of its
  // neighbours.
  EXPECT_TRUE(StateMachine::ChangeState("games"));
  EXPECT_EQ(ActiveState(), "games");
}

TEST_F(StateMachineTest, TheLastRequestOfAPauseIsCarriedOutAfterIt) {
  Machine->Pause();
  EXPECT_FALSE(StateMachine::ChangeState("shop"));
  // Replaces the shop as the waiting request. Both calls answer false, because nothing has changed
  // yet.
  EXPECT_FALSE(StateMachine::ChangeState("list"));
  Game.Frame();
  EXPECT_EQ(ActiveState(), "menu");

  Machine->Resume();
  Game.Frame();
  EXPECT_EQ(ActiveState(), "list");
}

TEST_F(StateMachineTest, ALockRefusesChangesForItsTime) {
  StateMachine::LockState(2);
  // At 1.9 of 2 seconds the lock still holds; 0.2 more make 2.1 and pass its date.
  Game.Run(1.9f);
  EXPECT_FALSE(StateMachine::ChangeState("shop"));
  Game.Run(0.2f);
  EXPECT_TRUE(StateMachine::ChangeState("shop"));
}

TEST_F(StateMachineTest, IsNotThereOnceItsObjectIsDestroyed) {
  // The module holds the machine weakly, so it doesn't keep it alive.
  Machine->Owner().Destroy();
  Game.Frame();
  EXPECT_FALSE(StateMachine::ChangeState("shop"));
  EXPECT_EQ(StateMachine::GetActiveNode(), nullptr);
}

}  // namespace core::graph
