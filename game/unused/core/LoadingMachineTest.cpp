/*
 * Writes a small graph as JSON, loads a scene whose component refers to it, and then moves the
 * game on frame by frame. The checks read the label of the current step and the messages in the
 * log. A `StepNode` does nothing by itself, so the test decides when a step ends by calling
 * `SetNext` on it.
 */
#include "game/unused/core/LoadingMachine.h"

#include "engine/assets/Assets.h"
#include "engine/assets/ObjectReader.h"
#include "engine/base/Log.h"
#include "engine/files/File.h"
#include "engine/files/PersistentData.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace core::loading {

namespace {

// A step that ends when the test says so.
class StepNode final : public LoadingNode {
 public:
  // The graphs below link their steps by this port name.
  StepNode() { CreatePort("out", graph::IO::Output, graph::Capacity::Multi); }
};
NODE_KIND(StepNode)

struct LoadingMachineTest : testing::Test {
  // The listener writes to `Logged` through `this`, so it has to end while that member still
  // exists.
  ~LoadingMachineTest() override { Logging->Dispose(); }

  void Load(std::string_view nodes) {
    auto& files = The<PersistentData>();
    // Makes the written file loadable as the asset "graphs/Loading", which the scene names.
    The<Assets>().AddFolder(files.Folder());
    WriteFile(files.PathOf("graphs/Loading.json"), fmt::format(R"({{"Nodes": [{}]}})", nodes));
    constexpr auto scene = R"([{"core.loading.LoadingMachineBehavior": {"Graph": "graphs/Loading"}}])";
    The<World>().ActiveScene().Add(ObjectReader("main.json").Read(ParseJson(scene)));
  }

  TestGame Game;
  std::vector<std::string> Logged;
  Ref<IDisposable> Logging = Log::Listen([this](const LogEntry& entry) { Logged.push_back(entry.Message); });
};

}  // namespace

TEST_F(LoadingMachineTest, RunsEachStepInTheFrameAfterItWasChosen) {
  Load(R"({"Type": "EntryNode", "Id": "entry", "Links": {"entry": ["a"]}},
          {"Type": "StepNode", "Id": "a", "Label": "A", "Links": {"out": ["b"]}},
          {"Type": "StepNode", "Id": "b", "Label": "B", "Links": {"out": ["c"]}},
          {"Type": "StepNode", "Id": "c", "Label": "C"})");
  EXPECT_TRUE(Logged.empty());
  // One frame gets through the entry and runs A; the entry itself leaves no message.
  Game.Frame();
  EXPECT_EQ(Logged, std::vector<std::string>{"Loading: Run A"});
  EXPECT_EQ(LoadingMachine::CurrentNodeLabel(), "A");

  // Choosing only ends the step. Between the choice and the next frame no step is current.
  LoadingMachine::CurrentNode()->SetNext("out");
  EXPECT_FALSE(LoadingMachine::CurrentNode());
  Game.Frame();
  EXPECT_EQ(LoadingMachine::CurrentNodeLabel(), "B");

  auto b = LoadingMachine::CurrentNode();
  b->SetNext("out");
  // Runs the chosen step right here, without a frame in between.
  b->RunNext();
  EXPECT_EQ(LoadingMachine::CurrentNodeLabel(), "C");
  // C has no link at "out", so there is nothing to go on to and C stays current.
  LoadingMachine::CurrentNode()->SetNext("out");
  Game.Frame();
  EXPECT_EQ(LoadingMachine::CurrentNodeLabel(), "C");
}

TEST_F(LoadingMachineTest, AJumpContinuesElsewhereAndAWaitTakesOneOfTwoWays) {
  // Both ways out of the wait lead to the same step, so the result doesn't depend on which one is
  // taken.
  Load(R"({"Type": "EntryNode", "Id": "entry", "Links": {"entry": ["jump"]}},
          {"Type": "JumpNode", "Id": "jump", "Label": "Jump", "JumpTo": "Wait"},
          {"Type": "WaitNode", "Id": "wait", "Label": "Wait", "Links": {"out0": ["end"], "out1": ["end"]}},
          {"Type": "StepNode", "Id": "end", "Label": "End"})");
  // The three iterations end between 5.9 and 6.1 seconds. Until then the jump counts as the
  // current step, and no "Run Wait" is logged.
  Game.Run(5.9f);
  EXPECT_EQ(LoadingMachine::CurrentNodeLabel(), "Jump");
  Game.Run(0.2f);
  EXPECT_EQ(Logged, (std::vector<std::string>{"Loading: Run Jump", "node Wait : iteration 0", "node Wait : iteration 1",
                                              "node Wait : iteration 2", "Loading: Run End"}));
}

TEST_F(LoadingMachineTest, WithoutALiveMachineThereIsNoGraphAndNoStep) {
  EXPECT_FALSE(LoadingMachine::Graph());
  EXPECT_THROW(LoadingMachine::CurrentNode(), NullReference);
}

}  // namespace core::loading
