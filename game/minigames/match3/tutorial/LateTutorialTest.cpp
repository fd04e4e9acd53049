// What a player expects of a level on a slow line.
#include <gtest/gtest.h>

#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/test/FakeTransport.h"
#include "game/core/localization/Localization.h"
#include "game/minigames/match3/root/BoardHost.h"
#include "game/minigames/match3/test/TestBoard.h"
#include "game/minigames/match3/test/TestScreens.h"
#include "game/minigames/match3/tutorial/GuideView.h"
#include "game/minigames/match3/tutorial/SimpleBubble.h"

namespace match3 {

namespace {

// The steps are slow to come, and the only thing that answers meanwhile is the eraser.
TEST(LateTutorial, DISABLED_ABoosterUsedWhileTheStepsLoadDoesNotLeaveTheLessonWithoutAWayOn) {
  TestGame game;
  Localization::Init();
  auto servers = New<FakeTransport>();
  auto& host = The<BoardHost>();
  // A single eraser, so that one use spends all there is.
  host.Boosters = BoosterCounts{{Match3BoosterType::Eraser, 1}};
  host.SpendBooster = [](Match3BoosterType) {};
  host.LevelNumber = 1;
  auto root = OpenBoard(game);
  auto& channels = *root->Channels();
  auto onScreen = [&](Vec2 cell) { return root->Scene->Camera->WorldToScreen(Vec3(cell, 0)); };
  game.Run(2);
  // The request is out but unanswered, which is the state the test needs before it touches the
  // booster.
  ASSERT_EQ(servers->Count("match3_tutorial_steps"), 1);

  TapOn(game, root->Scene->BoosterPanelUiView->AddOrGetButton(BoosterType::Cell));
  // Aims the eraser at a cell while the steps are still on their way.
  game.Tap(onScreen({1, 2}));
  game.Run(2);
  // Answers the latest request, with the steps that are kept in the game's own content.
  servers->Requests.back()->Answer(
      {.Status = 200, .Body = ReadFile(GameFolder() / "content/static/match3_tutorial_steps_tovnik2.json")});

  int swipes = 0;
  // Runs for at least 3 rounds, as the tutor mode may not be on yet right after the answer, and
  // for at most 60, so that a lesson that is stuck ends the loop too.
  for (int i = 0; i < 60 && (i < 3 || channels.IsTutorMode->Value()); ++i) {
    game.Run(1);
    if (auto bubble = Shown<SimpleBubble>()) {
      TapOn(game, bubble->ConfirmButton);
    } else if (auto guide = Shown<GuideView>()) {
      Vec2 cell = guide->GetTransform().Position();
      game.Press(onScreen(cell));
      // The guide's turn is applied to a step to the right: at 90 degrees on cell (2, 3) the
      // finger goes to (2, 4).
      game.Move(onScreen(cell + Vec2(guide->GetTransform().Rotation() * Vec3(1, 0, 0))));
      game.Release();
      ++swipes;
    }
  }
  EXPECT_FALSE(channels.IsTutorMode->Value())
      << "after " << swipes << " swipes as told, of which " << channels.MovesSpent->Value() << " counted";
}

}  // namespace

}  // namespace match3
