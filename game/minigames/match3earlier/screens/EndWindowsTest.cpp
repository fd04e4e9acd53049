#include <gmock/gmock.h>

#include "game/minigames/frame/levels/MiniGameInitializer.h"
#include "game/minigames/match3/data/SaveSystem.h"
#include "game/minigames/match3/ending/EndBubbles.h"
#include "game/minigames/match3/ending/LoseScreen.h"
#include "game/minigames/match3/ending/WinScreen.h"
#include "game/minigames/match3/test/TestScreens.h"
#include "game/minigames/match3earlier/screens/TextGradient.h"
#include "game/minigames/match3earlier/test/TestBoard.h"

namespace minigames::match3earlier {

namespace {

using match3::Shown;
using match3::TapOn;

struct Town {
  Ref<Property<int>> Energy = New<Property<int>>(10);
  int Starts = 0, Exits = 0;
};

// A level of a list of two, which has just ended.
struct EndedBoard : Town, TestBoard {
  EndedBoard(bool isWin, int level, bool isSaved = true)
      : TestBoard({"b b c b *"}, {.Town = [&](GlobalCtx& town) {
                    The<match3::SaveSystem>().Progress().LevelData.Number = level;
                    The<frame::MiniGameInitializer>().StartActionPoints = 10;
                    town.IsTest = New<Property<bool>>(true);
                    town.ActionPoints = Energy;
                    town.CommonResForLvl = New<Property<int>>(300);
                    town.StartNewLvl = [this](std::function<void(std::optional<int>)>) {
                      ++Starts;
                      return Task<frame::LevelStart>::Done(frame::LevelStart::Refused);
                    };
                    town.Exit = [this] { ++Exits; };
                  }}) {
    Parts().Channels->IsWinSaved = isSaved;
    Parts().Channels->IsWinned->Execute(isWin);
    Game.Run(5);
  }

  int SavedLevel() const { return The<match3::SaveSystem>().Progress().LevelData.Number; }
};

TEST(EarlierMatch3EndWindows, ARefusedStartCanBeAskedForAgainAndAdvancesOnce) {
  EndedBoard board(true, 0);
  auto window = Shown<match3::WinScreen>();
  EXPECT_EQ(window->CurrentRewardText->GetText(), "300");
  EXPECT_EQ(window->Resources->CoinsDynamicText->GetText(), "300");
  for (int i = 0; i < 2; ++i) {
    TapOn(board.Game, window->PlayButton);
    board.Game.Run(0.1f);
  }
  TapOn(board.Game, window->QuitButton);
  EXPECT_EQ(std::tuple(board.Starts, board.Exits, board.SavedLevel()), std::tuple(2, 1, 1));
}

TEST(EarlierMatch3EndWindows, AWinThatTheTownHasNotTakenPaysNothingAndIsPlayedAgain) {
  EndedBoard board(true, 1, false);
  auto window = Shown<match3::WinScreen>();
  EXPECT_TRUE(window->NotSavedRoot->IsActiveInScene());
  EXPECT_EQ(window->Resources->CoinsDynamicText->GetText(), "0");
  TapOn(board.Game, window->PlayButton);
  EXPECT_EQ(std::pair(board.Starts, board.SavedLevel()), std::pair(1, 1));
}

TEST(EarlierMatch3EndWindows, AfterALossTheSameLevelWaitsForTheEnergyThatItCosts) {
  EndedBoard board(false, 0);
  auto window = Shown<match3::LoseScreen>();
  board.Energy->Set(9);
  TapOn(board.Game, window->PlayButton);
  EXPECT_EQ(board.Starts, 0);
  board.Energy->Set(10);
  TapOn(board.Game, window->PlayButton);
  EXPECT_EQ(std::pair(board.Starts, board.SavedLevel()), std::pair(1, 0));
}

TEST(EarlierMatch3EndWindows, TheLastLevelLeadsBackToTheTown) {
  EndedBoard board(true, 1);
  TapOn(board.Game, Shown<match3::LastLevelBubble>()->ConfirmButton);
  EXPECT_EQ(std::pair(board.Exits, board.SavedLevel()), std::pair(1, 0));
}

TEST(EarlierMatch3EndWindows, AGradientRunsThroughTheWholeText) {
  auto colors = TextGradient::GetGradients({1, 0, 0, 1}, {0, 0, 1, 1}, 5);
  EXPECT_EQ(colors.front(), Color(1, 0, 0, 1));
  EXPECT_EQ(colors[1], Color(0.75f, 0, 0.25f, 1));
  EXPECT_EQ(colors.back(), Color(0, 0, 1, 1));
}

}  // namespace
}  // namespace minigames::match3earlier
