/*
 * Ends levels by hand on a small board, then checks what the windows show, what their buttons ask
 * of the town and which level is saved. `EndedBoard` sets up the town's hooks as lambdas that
 * count their calls, gives the verdict and waits until a window has come. A test then finds that
 * window, taps its buttons and compares the counts.
 */
#include <gmock/gmock.h>

#include "engine/assets/TextAsset.h"
#include "engine/files/Preferences.h"
#include "engine/sound/Sounds.h"
#include "engine/test/Ear.h"
#include "game/api/parsers/ApiData.h"
#include "game/api/player/ResourcesParser.h"
#include "game/minigames/frame/levels/MiniGameInitializer.h"
#include "game/minigames/frame/levels/Scores.h"
#include "game/minigames/match3/data/SaveSystem.h"
#include "game/minigames/match3/test/TestScreens.h"
#include "game/minigames/match3earlier/screens/EndNotes.h"
#include "game/minigames/match3earlier/screens/TextGradient.h"
#include "game/minigames/match3earlier/test/TestBoard.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/dialogue/InfoDialogueScreenUI.h"
#include "game/ui/zorvik/screens/dialogue/NextButton.h"

namespace minigames::match3earlier {

namespace {

using match3::Shown;
using match3::TapOn;

// A base of `EndedBoard` that stands before `TestBoard`, so that the energy and the counters
// already exist when the lambda handed to the constructor of `TestBoard` uses them.
struct Town {
  Ref<Property<int>> Energy = New<Property<int>>(10);
  int Starts = 0, Refusals = 0, Exits = 0, Offers = 0;
};

// A level of a list of two, which has just ended.
struct EndedBoard : Town, TestBoard {
  // `level` counts from 0, so 1 is the last of the two. `arrange` runs at the end of the town's
  // set-up and can override anything set before it.
  EndedBoard(bool isWin, int level, bool isSaved = true, const std::function<void(GlobalCtx&)>& arrange = {})
      : TestBoard({"b b c b *"}, {.Town = [&](GlobalCtx& town) {
                    The<match3::SaveSystem>().Progress().LevelData.Number = level;
                    The<frame::MiniGameInitializer>().StartActionPoints = 10;
                    town.IsTest = New<Property<bool>>(true);
                    town.ActionPoints = Energy;
                    town.CommonResForLvl = New<Property<int>>(300);
                    town.StartNewLvl = [this](std::function<void(std::optional<int>)>) {
                      // Each start is refused, so the scene stays as it is and a test can tap the
                      // button again.
                      ++Starts;
                      return Task<frame::LevelStart>::Done(frame::LevelStart::Refused);
                    };
                    town.TellOfFailure = [this] {
                      ++Refusals;
                      return Task<>::Done();
                    };
                    town.Exit = [this] { ++Exits; };
                    town.OpenLanding = [this] { ++Offers; };
                    if (arrange) arrange(town);
                  }}) {
    Parts().Channels->IsWinSaved = isSaved;
    // A saved win has put its 300 coins into the session's score, and the window counts them in
    // from the beginning. An unsaved one has brought nothing yet.
    if (isWin && isSaved) frame::MiniGameScoreData::SessionResources.Set(300);
    Parts().Channels->IsWinned->Execute(isWin);
    // Longer than the two seconds that the verdict is given before a window opens.
    Game.Run(5);
  }

  int SavedLevel() const { return The<match3::SaveSystem>().Progress().LevelData.Number; }
};

// The purse holds 12,045 from before and 300 from the level, 12,345 together. Two taps on play and
// one on quit all try to advance the saved level, yet it moves just from 0 to 1.
TEST(EarlierMatch3EndWindows, ARefusedStartIsToldCanBeAskedForAgainAndAdvancesOnce) {
  EndedBoard board(true, 0, true, [](GlobalCtx&) { The<frame::MiniGameInitializer>().ResourcesCount = 12'045; });
  auto window = Shown<match3::WinScreen>();
  EXPECT_EQ(window->CurrentRewardText->GetText(), "300");
  EXPECT_EQ(window->Resources->CoinsDynamicText->GetText(), "12345");
  for (int i = 0; i < 2; ++i) {
    TapOn(board.Game, window->PlayButton);
    board.Game.Run(0.1f);
  }
  TapOn(board.Game, window->QuitButton);
  EXPECT_EQ(std::tuple(board.Starts, board.Refusals, board.Exits, board.SavedLevel()), std::tuple(2, 2, 1, 1));
}

// The purse comes to 1000 from the start, 300 for the level and 50 on top, which is 1350. The
// backend's answer counts as outdated here, so the window itself has to add the 50.
TEST(EarlierMatch3EndWindows, ASubscribersCardHoldsTheirExtraCoinsOnceAlsoBeforeTheBackendTells) {
  EndedBoard board(true, 0, true, [](GlobalCtx& town) {
    town.HasNorvaneGlintra->Set(true);
    town.GlintraRewardResourcesForLvl = 50;
    The<frame::MiniGameInitializer>().ResourcesCount = 1000;
    // Since then, all questions have been in vain.
    The<api::ApiData>().Get<api::ResourcesParser>()->SetData({.ResourcesAmount = 1000}, true);
  });
  EXPECT_EQ(Shown<match3::WinScreen>()->Resources->CoinsDynamicText->GetText(), "1350");
}

// Level 1 is the last of two, but an unsaved win still gets the win window and not the closing
// dialogue. Its play button counts as after a loss, so the saved number stays 1.
TEST(EarlierMatch3EndWindows, AWinThatTheTownHasNotTakenPaysNothingAndIsPlayedAgain) {
  EndedBoard board(true, 1, false);
  auto window = Shown<match3::WinScreen>();
  EXPECT_TRUE(window->NotSavedRoot->IsActiveInScene());
  EXPECT_EQ(window->Resources->CoinsDynamicText->GetText(), "0");
  // The score has to be set before the parser's data: the news of the data is what makes the
  // window read the sum again.
  frame::MiniGameScoreData::SessionResources.Set(300);
  The<api::ApiData>().Get<api::ResourcesParser>()->SetData({.ResourcesAmount = 300}, true);
  board.Game.Run(3);
  EXPECT_EQ(window->Resources->CoinsDynamicText->GetText(), "300") << "It has arrived";
  TapOn(board.Game, window->PlayButton);
  EXPECT_EQ(std::pair(board.Starts, board.SavedLevel()), std::pair(1, 1));
}

// A start costs 10. With 9 the button does nothing, and with 10 it works in the same window, so it
// has to follow the energy while the window is open.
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

TEST(EarlierMatch3EndWindows, TheThemeMakesRoomForTheVerdict) {
  TestBoard board({"b b c b *"});
  auto& music = board.Root()->Music;
  // The clip lasts half a second and the game runs for one, so without the loop the theme would
  // have ended by itself before the verdict.
  SoundBank bank{{New<SoundEvent>(music->Event, ToneClip(440, 0.5f), SoundStyle{.IsLoop = true})}};
  The<Sounds>().LoadBank(*New<TextAsset>("theme", bank.ToBytes()));
  music->Play();
  board.Game.Run(1);
  EXPECT_TRUE(music->IsPlaying());
  board.Parts().Channels->IsWinned->Execute(true);
  // No frame has run since the verdict, so the music has to stop within that very call.
  EXPECT_FALSE(music->IsPlaying());
}

// With two levels, (1 + 1) % 2 is 0, so a dialogue takes the place of the win window. Its button
// leaves for the town, and the saved level wraps round to 0.
TEST(EarlierMatch3EndWindows, TheLastLevelLeadsBackToTheTown) {
  EndedBoard board(true, 1);
  TapOn(board.Game, Shown<ui::zorvik::InfoDialogueScreenUI>()->NextButton()->Button());
  board.Game.Run(1);
  EXPECT_EQ(std::pair(board.Exits, board.SavedLevel()), std::pair(1, 0));
}

// A status of 0 marks the first loss and gives the window with the other title. The second round
// leaves the status unset, which reads as -1 and gives the plain window.
TEST(EarlierMatch3EndWindows, AfterTheFirstLossAHandPointsToOtherGamesOnce) {
  constexpr auto Status = "MATCH_FIRST_FAIL_STATUS";
  for (auto [isFirst, title] :
       {std::pair(true, "{@mg_match3_other_games_title}"), {false, "{@mg_match3_lose_title}"}}) {
    EndedBoard board(false, 0, true, [isFirst = isFirst](GlobalCtx&) {
      if (isFirst) The<Preferences>().Set(Status, 0);
    });
    auto* words = Shown<match3::LoseScreen>()->GetTransform().Find("Card/Title");
    EXPECT_EQ(words->Owner().GetComponent<Text>()->GetText(), title);
    // In the first round, showing the window has replaced the 0, so a further loss would get the
    // plain one.
    EXPECT_EQ(The<Preferences>().Int(Status, -1), -1);
  }
}

TEST(EarlierMatch3EndWindows, TheSubscriptionIsOfferedFromTheSecondLevelOnToWhoHasNone) {
  // Level 2 is used and not 1, which would be the last of the two and bring the dialogue without
  // these notes. For 2, (2 + 1) % 2 is 1, and the win window comes.
  for (auto [level, isSubscriber, isOffered] : {std::tuple(0, false, false), {2, false, true}, {2, true, false}}) {
    EndedBoard board(true, level, true,
                     [isSubscriber = isSubscriber](GlobalCtx& town) { town.HasNorvaneGlintra->Set(isSubscriber); });
    auto offer = Shown<EndNotes>()->GlintraOffer;
    EXPECT_EQ(offer->Owner().IsActiveInScene(), isOffered) << level;
    if (isOffered) TapOn(board.Game, offer);
    EXPECT_EQ(board.Offers, isOffered);
  }
}

TEST(EarlierMatch3EndWindows, WhileEnergyIsInfiniteALevelIsFreeAndAClockTellsForHowLong) {
  EndedBoard board(false, 0);
  board.Energy->Set(3);
  auto window = Shown<match3::LoseScreen>();
  auto notes = Shown<EndNotes>();
  auto& start = The<frame::MiniGameInitializer>();
  // The half second on top leaves room for the frame that follows, after which the clock still
  // reads 01:15.
  start.SetEnergyTimes(true, The<Clock>().RealTime() + 75.5, The<Clock>().RealTime() + 20);
  board.Game.Frame();
  EXPECT_EQ(notes->Energy->TimeLeft->GetText(), "01:15");
  EXPECT_FALSE(notes->Energy->MainState->IsActive());
  TapOn(board.Game, window->PlayButton);
  EXPECT_EQ(board.Starts, 1);

  // Now the 75.5 seconds are over. A level costs 10 again, the player has 3, and the tap adds no
  // start to the one before.
  board.Game.Run(76);
  EXPECT_TRUE(notes->Energy->MainState->IsActive());
  TapOn(board.Game, window->PlayButton);
  EXPECT_EQ(board.Starts, 1);
}

// Five colors are four steps apart from end to end, so the second has gone a quarter of the way:
// 0.75 red and 0.25 blue.
TEST(EarlierMatch3EndWindows, AGradientRunsThroughTheWholeText) {
  auto colors = TextGradient::GetGradients({1, 0, 0, 1}, {0, 0, 1, 1}, 5);
  EXPECT_EQ(colors.front(), Color(1, 0, 0, 1));
  EXPECT_EQ(colors[1], Color(0.75f, 0, 0.25f, 1));
  EXPECT_EQ(colors.back(), Color(0, 0, 1, 1));
}

}  // namespace
}  // namespace minigames::match3earlier
