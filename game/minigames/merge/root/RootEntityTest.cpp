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
    EXPECT_EQ(HasUnsentChanges(), isKept) << status;
    Root->Dispose();
  }
}

// With its start, the backend begins to count anew. But what it can't read before needs one.
TEST_F(MergeStart, TellsWhatWasLeftBeforeItBeginsOrElseRightAfter) {
  bool isStarted = false;
  std::vector<bool> told;
  Servers->On("game/start", [&](HttpLine& line) {
    isStarted = true;
    line.Answer({.Status = 200, .Body = "{}"});
  });
  Servers->On("changeset", [&](HttpLine& line) {
    told.push_back(isStarted);
    line.Answer({.Status = 200, .Body = R"({"reload": false})"});
  });
  Servers->On("game/state", [&, isLost = true](HttpLine& line) mutable {
    if (std::exchange(isLost, false)) return line.Fail("lost");
    line.Answer({.Status = 200, .Body = R"({"userId": 4})"});
  });
  Start();
  Root->Dispose();

  KeepMove();
  isStarted = false;
  Servers->On("game/state", [&](HttpLine& line) {
    line.Answer(isStarted ? HttpResponse{.Status = 200, .Body = R"({"userId": 4})"} : HttpResponse{.Status = 400});
  });
  Start();
  EXPECT_THAT(told, testing::ElementsAre(false, true));
}

TEST_F(MergeStart, WaitsOnceForALineThatHangs) {
  ForgetUnsentChanges();
  Servers->Stall("game/start");
  auto start = Start();
  Game.Run(61);
  EXPECT_TRUE(start.IsDone());
  EXPECT_EQ(Servers->Count("game/start"), 1);
}

}  // namespace minigames::merge
