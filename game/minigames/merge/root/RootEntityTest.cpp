/*
 * Starts the merge game's RootEntity against fake servers and checks when it asks the backend for
 * game/start. A move left in Changesets stands for an earlier game: game/start has to wait until
 * that move has been told or given up, and a start that can't get that far ends early. The tests
 * set the servers' answers, call Start, let time pass with Game.Run, and then count requests and
 * Errors.
 */
#include "game/minigames/merge/root/RootEntity.h"

#include "engine/assets/Assets.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/SceneObject.h"
#include "engine/tasks/IgnoreFailure.h"
#include "game/analytics/test/RecordedAnalytics.h"
#include "game/api/test/ApiFixture.h"
#include "game/minigames/merge/analytics/MergeAnalyticsSender.h"
#include "game/minigames/merge/network/Changesets.h"
#include "game/minigames/merge/test/TestContent.h"

namespace minigames::merge {

namespace {

struct MergeStart : api::ApiFixture {
  MergeStart() { ServeMergeGame(*Servers); }
  ~MergeStart() override { Game.TakeErrors(); }

  static void LeaveMove() { The<Changesets>().Tell({{{"operation", "MOVE"}}}, "v1"); }

  // Runs Game only once after the call, so a task that is already done on return has ended without
  // a long wait. A second call builds another RootEntity over the same Stage and servers.
  Task<> Start() {
    Root = AddTo(Game, New<RootEntity>({
                           .ConfigPack = The<Assets>().Load<RootConfigPack>("config/minigames/merge/RootConfigPack"),
                           .SceneConfig = Stage,
                           .NetworkClientConfig = {.Host = "https://api.test/merge"},
                           .Analytics = New<MergeAnalyticsSender>(New<analytics::RecordedAnalytics>()),
                           .ApplicationFocus = New<Property<bool>>(true),
                           .OnError = [this](auto&) { ++Errors; },
                       }));
    auto start = Root->Start();
    // No test awaits this task; they only ask whether it is done.
    IgnoreFailure(start);
    Game.Run(1);
    return start;
  }

  Ref<SceneConfig> Stage = Instantiate(The<Assets>().Load<SceneConfig>("minigames/merge/Stage"));
  Ref<RootEntity> Root;
  int Errors = 0;
};

}  // namespace

// With its start the backend begins to count anew, and what comes after that could count twice.
TEST_F(MergeStart, WaitsUntilAllIsToldThatTheLastGameHasLeft) {
  Servers->Answer("changeset", "", 503);
  // The first request is cut off and std::exchange clears isLost, so every later one gets v1.
  Servers->On("meta/version", [isLost = true](HttpLine& line) mutable {
    if (std::exchange(isLost, false)) return line.Fail("cut");
    line.Answer({.Body = R"({"version": "v1"})"});
  });
  LeaveMove();
  Start();
  Game.Run(60);
  EXPECT_EQ(Servers->Count("game/start"), 0);
  Servers->Answer("changeset", R"({"reload": false})");
  Game.Run(16);
  EXPECT_EQ(Servers->Count("game/start"), 1);
  EXPECT_EQ(Errors, 0);
}

TEST_F(MergeStart, GivesUpWhatNeverGetsThroughOnlyOnAGoodLine) {
  Servers->Answer("changeset", "", 500);
  Servers->Refuse("meta/version");
  LeaveMove();
  EXPECT_TRUE(Start().IsDone()) << "There is nothing to wait for";
  EXPECT_FALSE(The<Changesets>().WhenTold().IsDone());

  Servers->Answer("meta/version", R"({"version": "v1"})");
  Start();
  // The changeset still gets 500, yet the move is given up now that the version answers. The count
  // of 1 covers both starts, so the first one never reached game/start.
  Game.Run(95);
  EXPECT_TRUE(The<Changesets>().WhenTold().IsDone());
  EXPECT_EQ(Servers->Count("game/start"), 1);
}

TEST_F(MergeStart, WarnsOfContentThatLacksPictures) {
  EXPECT_FALSE(Stage->ValidationErrorScreenView->IsActive());
  Start();
  EXPECT_TRUE(Stage->ValidationErrorScreenView->IsActive());
}

TEST_F(MergeStart, EndsAtOnceWithAnExpiredToken) {
  // Unlike the 503 above, a 401 isn't waited out.
  Servers->Answer("changeset", "", 401);
  LeaveMove();
  EXPECT_TRUE(Start().IsDone());
  EXPECT_EQ(Servers->Count("game/start"), 0);
  EXPECT_EQ(Errors, 1);
}

TEST_F(MergeStart, WaitsOnceForALineThatHangs) {
  Servers->Stall("game/start");
  auto start = Start();
  Game.Run(61);
  EXPECT_TRUE(start.IsDone());
  EXPECT_EQ(Servers->Count("game/start"), 1);
}

}  // namespace minigames::merge
