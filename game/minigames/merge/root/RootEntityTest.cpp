#include "game/minigames/merge/root/RootEntity.h"

#include "engine/assets/Assets.h"
#include "engine/data/Records.h"
#include "engine/scene/Instantiate.h"
#include "engine/tasks/IgnoreFailure.h"
#include "engine/test/FakeTransport.h"
#include "game/analytics/test/RecordedAnalytics.h"
#include "game/minigames/merge/analytics/MergeAnalyticsSender.h"
#include "game/minigames/merge/network/UnsentChanges.h"
#include "game/minigames/merge/test/TestContent.h"

namespace minigames::merge {

namespace {

// The start of a game, with a move that the last one has left.
struct MergeStart : testing::Test {
  MergeStart() {
    auto content = TestContent();
    Servers->Answer("meta/version", R"({"version": "v1"})");
    Servers->Answer("items/meta", ToJsonText(content.Items));
    Servers->Answer("items/sequence", ToJsonText(content.Sequences));
    Servers->Answer("orders/pool/meta", ToJsonText(content.OrderPools));
    Servers->Answer("orders/box/meta", ToJsonText(content.OrderBoxes));
    Servers->Answer("game/start", "{}");
    Servers->Answer("game/state", R"({"userId": 4})");
    Servers->Answer("tutorial/steps", R"({"stepIds": []})");
    KeepMove();
  }
  ~MergeStart() override { Game.TakeErrors(); }

  void KeepMove() const {
    KeepUnsentChanges(
        {.UserId = 4, .Changesets = {{.Operations = {{{"operation", "MOVE"}}}, .Outcome = "another board"}}});
  }
  bool IsMoveKept() const { return !FindUnsentChanges({.UserId = 4}).empty(); }

  Task<> Start() {
    Root = AddTo(Game, New<RootEntity>({
                           .ConfigPack = The<Assets>().Load<RootConfigPack>("config/minigames/merge/RootConfigPack"),
                           .SceneConfig = Instantiate(The<Assets>().Load<SceneConfig>("minigames/merge/Stage")),
                           .NetworkClientConfig = {.Host = "https://api.test/merge"},
                           .Analytics = New<MergeAnalyticsSender>(New<analytics::RecordedAnalytics>()),
                           .ApplicationFocus = New<Property<bool>>(true),
                       }));
    auto start = Root->Start();
    IgnoreFailure(start);
    Game.Run(1);
    return start;
  }

  TestGame Game;
  Ref<FakeTransport> Servers = New<FakeTransport>();
  Ref<RootEntity> Root;
};

}  // namespace

TEST_F(MergeStart, GivesUpOnlyWhatTheBackendRefuses) {
  for (auto [status, isKept] : {std::pair(503, true), {401, true}, {500, false}, {400, false}, {200, false}}) {
    KeepMove();
    Servers->Answer("changeset", R"({"reload": false})", status);
    Start();
    EXPECT_EQ(IsMoveKept(), isKept) << status;
    Root->Dispose();
  }
}

TEST_F(MergeStart, TakesNoOtherFailureForARefusal) {
  Ref<HttpLine> steps;
  Servers->On("tutorial/steps", [&](HttpLine& line) { steps = &line; });
  Servers->Stall("changeset");
  Start();
  steps->Answer({.Status = 500});
  Game.Run(1);
  EXPECT_TRUE(IsMoveKept());
}

TEST_F(MergeStart, WaitsOnceForALineThatHangs) {
  Servers->Stall("game/start");
  auto start = Start();
  Game.Run(61);
  EXPECT_TRUE(start.IsDone());
  EXPECT_EQ(Servers->Count("game/start"), 1);
}

}  // namespace minigames::merge
