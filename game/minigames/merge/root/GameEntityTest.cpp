/*
 * Plays the whole merge game with a simulated finger, frames and backend, and checks what a player
 * or the backend would notice. The fixture builds a `GameEntity` on the stage with a small saved
 * board, and turns cells into screen positions to press and drag. Server answers are set up before
 * the game asks, then time is run forward or quitting is awaited so that the request goes out.
 */
#include "game/minigames/merge/root/GameEntity.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Button.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/frame/Calendar.h"
#include "engine/host/Application.h"
#include "engine/input/Input.h"
#include "engine/scene/Instantiate.h"
#include "game/analytics/test/RecordedAnalytics.h"
#include "game/api/test/ApiFixture.h"
#include "game/minigames/merge/actions/ClaimOrderGameActionLogic.h"
#include "game/minigames/merge/analytics/MergeAnalyticsSender.h"
#include "game/minigames/merge/display/CameraView.h"
#include "game/minigames/merge/display/GridDisplayView.h"
#include "game/minigames/merge/orders/OrdersEntity.h"
#include "game/minigames/merge/test/TestContent.h"
#include "game/minigames/merge/ui/RestartUiView.h"

namespace minigames::merge {

namespace {

using testing::HasSubstr;

// The whole game on its stage, as the backend would start it.
struct MergeGame : api::ApiFixture {
  MergeGame() {
    UserNetworkState state;
    state.Energy = {.LastRestoredAtUtc = The<Calendar>().UtcNow(), .Fullness = {50, 100}};
    state.Board.Items.push_back({{.Id = 3, .MetaId = "Log1"}, {3, 4}});
    state.UserOrders.ActiveOrders = {
        {.OrderId = {9}, .OrderMeta = "light", .OrderItemStates = {{"Log1"}}, .OrderRewards = {"Coins"}}};
    // Puts two equal trees in opposite corners: id 1 at {0, 0} and id 2 at {6, 8}. Merging them
    // takes a drag over the whole board.
    for (int i = 0; i < 2; ++i) state.Board.Items.push_back({{.Id = i + 1, .MetaId = "Tree1"}, {i * 6, i * 8}});
    Entity = AddTo(Game, New<GameEntity>(
                             {.ConfigPack = The<Assets>().Load<RootConfigPack>("config/minigames/merge/RootConfigPack"),
                              .SceneConfig = Stage,
                              .MetaPack = TestMetas(),
                              .UserNetworkState = state,
                              .Analytics = New<MergeAnalyticsSender>(Analytics),
                              .GetCurrentUtcTime = [] { return The<Calendar>().UtcNow(); },
                              .ApplicationFocus = New<Property<bool>>(true),
                              .Version = New<Property<std::string>>("v1"),
                              .OnRestart = [this] { ++Restarts; }}));
    Game.Frame();
  }

  Vec2 ScreenPosOf(IntVec2 cell) const {
    // Half a cell is added to aim at the middle: cell {3, 4} becomes place {3.5, 4.5}, away from
    // the borders to its neighbours.
    return Vec2(Stage->CameraView->Camera()->WorldToScreen(Stage->GridDisplayView->PlaceToWorldPos(Vec2(cell) + 0.5f)));
  }
  void Drag(IntVec2 from, IntVec2 to) {
    Game.Press(ScreenPosOf(from));
    Game.Move(ScreenPosOf(to));
    Game.Release();
  }
  Ref<ItemEntity> At(IntVec2 cell) const { return Entity->Rules()->Parts().Board->ItemAt(cell); }

  // Members get their values before the constructor's body runs, so `Analytics` and `Stage` are
  // ready when it builds the entity.
  Ref<analytics::RecordedAnalytics> Analytics = New<analytics::RecordedAnalytics>();
  Ref<SceneConfig> Stage = Instantiate(The<Assets>().Load<SceneConfig>("minigames/merge/Stage"));
  Ref<GameEntity> Entity;
  int Restarts = 0;
};

}  // namespace

TEST_F(MergeGame, AFingerMergesAcrossTheWholeBoardAndTheBackendHearsOfItBeforeTheEnd) {
  Drag({0, 0}, {6, 8});
  ASSERT_TRUE(At({6, 8}));
  EXPECT_EQ(At({6, 8})->Meta()->Id, "Tree2");
  EXPECT_FALSE(At({0, 0}));

  // Set up before quitting, as `PrepareToQuit` forces a sync and then waits for the backend.
  Servers->Answer("", R"({"reload": false})");
  Await(Game, Entity->PrepareToQuit());
  ASSERT_EQ(Servers->Requests.size(), 1);
  EXPECT_THAT(Servers->Requests[0]->Request().Body, HasSubstr("MERGE"));
}

TEST_F(MergeGame, WhoTurnsToAnotherWindowLeavesNothingInTheAir) {
  auto view = [this] { return Entity->Rules()->Parts().Channels->DragData->Value(); };
  Game.Press(ScreenPosOf({0, 0}));
  // This cell is empty and the finger isn't lifted, so the tree is still being dragged.
  Game.Move(ScreenPosOf({3, 2}));
  Game.Frame();
  ASSERT_TRUE(view());
  The<Input>().Cancel();
  The<Application>().SetFocused(false);
  Game.Frame();
  EXPECT_FALSE(view());
}

TEST_F(MergeGame, TheBackendHearsOfAnOrderAtOnce) {
  Servers->Answer("", R"({"reload": false})");
  auto& rules = *Entity->Rules();
  EXPECT_TRUE(Await(Game, rules.ClaimOrder->Execute(rules.Orders->ActiveOrders()->At(0))));
  // A tenth of a second is enough, because a changed count of active orders calls `SyncSoon`.
  Game.Run(0.1f);
  ASSERT_EQ(Servers->Requests.size(), 1);
  EXPECT_THAT(Servers->Requests[0]->Request().Body, HasSubstr("COMPLETE_ORDER"));
  Game.Run(3);
  EXPECT_THAT(Game.Survivors(), testing::Not(testing::Contains("OrderEntity")));
}

TEST_F(MergeGame, BeginsAnewWithTheButtonOnceTheBackendHasNewContent) {
  EXPECT_FALSE(Stage->RestartUiView->Owner().IsActive());
  Servers->Answer("", R"({"reload": true})");
  Drag({0, 0}, {6, 8});
  // No quitting forces a sync here, so the merge has to go out by itself, and the answer come
  // back, within these 11 seconds.
  Game.Run(11);
  ASSERT_TRUE(Stage->RestartUiView->Owner().IsActive());
  // The view alone restarts nothing; that takes the click.
  EXPECT_EQ(Restarts, 0);
  Stage->RestartUiView->NextButton->Click();
  EXPECT_EQ(Restarts, 1);
}

TEST_F(MergeGame, SeesTheWholeBoardInAnyWindow) {
  for (IntVec2 window : {IntVec2(375, 812), IntVec2(320, 568), IntVec2(1280, 720), IntVec2(360, 900)}) {
    The<Screen>().SetSize(window);
    Game.Frame();
    for (IntVec2 corner : {IntVec2(0, 0), IntVec2(6, 0), IntVec2(0, 8), IntVec2(6, 8)}) {
      // As fractions of the window, the same bounds fit every size: at a width of 375, x must lie
      // between 18.75 and 356.25.
      Vec2 place = ScreenPosOf(corner) / Vec2(window);
      EXPECT_TRUE(place.x > 0.05f && place.x < 0.95f && place.y > 0.1f && place.y < 0.7f) << ToText(Coord(corner));
    }
  }
}

}  // namespace minigames::merge
