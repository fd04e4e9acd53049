/*
 * Plays arcade levels through the shell and loads levels through `LevelSet` in a simulated game.
 * The shell's tests share a fixture that stands in for the visit: it executes the channel's
 * commands, lets some time run, then looks at the shown widgets, the clock's scale, the reported
 * results and the count of departures. The order of steps matters, since routes are bound only
 * some frames after the shell is made and may wait while the game is paused. The last test has its
 * own game and checks which level numbers are asked for.
 */
#include "game/minigames/frame/shell/GameShell.h"

#include "engine/draw/Camera.h"
#include "engine/frame/Clock.h"
#include "engine/host/Application.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/minigames/frame/shell/LevelSet.h"
#include "game/minigames/frame/widgets/DialogueWidget.h"
#include "game/minigames/frame/widgets/OnboardWidget.h"
#include "game/minigames/frame/widgets/elements/ContinueButton.h"
#include "game/ui/quor/common/UiButton.h"

namespace minigames::frame {

using namespace SharedWidgetId;

namespace {

struct ArcadeShell : testing::Test {
  ArcadeShell() {
    auto eye = New<SceneObject>("Eye");
    Eye = eye->AddComponent<Camera>();
    The<World>().ActiveScene().Add(eye);
    AddTo(Game, Visit.Finish->Subscribe([this](bool isWon) { Results.push_back(isWon); }));
    AddTo(Game, Visit.Actions->QuitConfirm->Subscribe([this] { ++Left; }));
  }

  // Replaces the shell but not the game, so pages seen under one shell stay seen under the next.
  // The default second is enough for the routes to be bound and the help to open.
  void Open(std::vector<std::string> pages = {"Tap"}, float seconds = 1) {
    if (Shell) Shell->Dispose();
    Shell = AddTo(Game, New<GameShell>({.Visit = Visit,
                                        .Camera = Eye,
                                        .HelpFolder = "widgets/arcade/help",
                                        .HelpKey = "{}_Test",
                                        .HelpPages = pages,
                                        .Idle = {HelpButton, QuitButton},
                                        .Gameplay = {QuitButton},
                                        .GoneAtTheEnd = {QuitButton},
                                        .BeforeHelp = HelpButton,
                                        .IsPlayedInIdle = IsPlayedInIdle,
                                        .IsWon = [this] { return IsWon; },
                                        .TimeScale = 1.5f}));
    Game.Run(seconds);
  }
  void CloseHelp() {
    Visit.Actions->CloseHelp->Execute();
    Game.Run(0.5f);
  }

  TestGame Game;
  Ref<Camera> Eye;
  Ref<Property<int>> Level = New<Property<int>>();
  VisitChannels Visit{Level, New<Command<bool>>(), New<CommonGameActions>()};
  Ref<GameShell> Shell;
  std::vector<bool> Results;
  int Left = 0;
  // `IsWon` is read through a lambda and acts at once; `IsPlayedInIdle` is copied by `Open`, so it
  // has to be set before.
  bool IsWon = false, IsPlayedInIdle = false;
};

}  // namespace

// The help isn't required to be closed here, so a page counts as seen when the shell is made. The
// second `Open` therefore has nothing new, while "Goal" in the third makes the help open again.
TEST_F(ArcadeShell, HelpOpensByItselfWheneverThereIsANewPage) {
  Open();
  EXPECT_TRUE(Shell->Screens()->Shows(Onboard));
  EXPECT_EQ(The<Clock>().TimeScale(), 0);
  CloseHelp();
  EXPECT_EQ(The<Clock>().TimeScale(), 1.5f);

  Open();
  EXPECT_TRUE(Shell->Screens()->Shows(HelpButton)) << "It has been seen";
  Open({"Tap", "Goal"});
  EXPECT_TRUE(Shell->Screens()->Shows(Onboard));
  // The help is still open, so the scale is 0 until disposal sets it to 1.
  Shell->Dispose();
  EXPECT_EQ(The<Clock>().TimeScale(), 1) << "Time goes on after a pause that nobody has ended";
}

TEST_F(ArcadeShell, HelpWaitsForTheNextLevelIfThePlayerBeginsBeforeItHasCome) {
  // A tenth of a second is too short for the help to open, so the wish to show it stays on until a
  // later `Idle`. The first restart uses it up, hence true and then false.
  Open({"Tap"}, 0.1f);
  Shell->State()->Set(GameState::Gameplay);
  Game.Run(1);
  EXPECT_FALSE(Shell->Screens()->Shows(Onboard));
  for (bool isNew : {true, false}) {
    Shell->Finish(false);
    Visit.Actions->Restart->Execute();
    Game.Run(1);
    EXPECT_EQ(Shell->Screens()->Shows(Onboard), isNew);
    CloseHelp();
  }
}

TEST_F(ArcadeShell, ALevelThatIsPutAwayInItsMidstWaitsForThePlayer) {
  Open({"Tap", "Goal"});
  CloseHelp();
  auto putAway = [this] {
    The<Application>().SetPaused(true);
    The<Application>().SetPaused(false);
    Game.Run(1);
  };
  putAway();
  EXPECT_FALSE(Shell->Screens()->Shows(Onboard)) << "It hasn't begun";
  Shell->State()->Set(GameState::Gameplay);
  putAway();
  EXPECT_TRUE(Shell->Screens()->Shows(Onboard));
  EXPECT_EQ(The<Clock>().TimeScale(), 0);
  // There are two pages, but a stop shows the last one, whose button closes the help.
  Game.Tap(The<World>().Find<OnboardView>()->ContinueButton->GetTransform().Position());
  Game.Run(0.5f);
  EXPECT_EQ(The<Clock>().TimeScale(), 1.5f) << "One tap leads back, however many pages there are";

  // The dialogue holds the pause, so the stop must not put the help over it.
  Visit.Actions->Quit->Execute();
  putAway();
  EXPECT_TRUE(Shell->Screens()->Shows(QuitDialogue)) << "It waits already";

  Visit.Actions->QuitCancel->Execute();
  Game.Run(0.5f);
  IsPlayedInIdle = true;
  Open();
  putAway();
  EXPECT_TRUE(Shell->Screens()->Shows(Onboard)) << "Its clock may run before the first touch";
}

TEST_F(ArcadeShell, ALevelThatBeginsBehindTheHelpLeavesItOpen) {
  Open();
  Shell->State()->Set(GameState::Gameplay);
  // The gameplay route waits behind the pause and takes the help button away only after the close.
  Game.Run(0.5f);
  EXPECT_TRUE(Shell->Screens()->Shows(Onboard));
  EXPECT_EQ(The<Clock>().TimeScale(), 0);
  CloseHelp();
  EXPECT_TRUE(Shell->Screens()->Shows(QuitButton));
  EXPECT_FALSE(Shell->Screens()->Shows(HelpButton));
}

TEST_F(ArcadeShell, TellsHowALevelHasEndedOnceAndNotBehindTheHelp) {
  Open();
  CloseHelp();
  Shell->State()->Set(GameState::Gameplay);
  Shell->Finish(true, 1);
  // The level is already over, so this loss is ignored and the win stands.
  Shell->Finish(false);
  Game.Run(0.5f);
  EXPECT_THAT(Results, testing::IsEmpty());
  Visit.Actions->Help->Execute();
  Game.Run(2);
  EXPECT_THAT(Results, testing::IsEmpty());
  CloseHelp();
  Game.Run(1);
  EXPECT_THAT(Results, testing::ElementsAre(true));
  EXPECT_FALSE(Shell->Screens()->Shows(QuitButton));

  Visit.Actions->Restart->Execute();
  Game.Run(0.5f);
  EXPECT_TRUE(Shell->Screens()->Shows(HelpButton));
  EXPECT_TRUE(Shell->Screens()->Shows(QuitButton));
}

TEST_F(ArcadeShell, LeavingCostsNobodyAWin) {
  Open();
  CloseHelp();
  // Gives departures and reports so far. A quit that ends a won level adds a report and no
  // departure: (0, 0) becomes (0, 1).
  auto quit = [this] {
    Visit.Actions->Quit->Execute();
    return std::pair(Left, Results.size());
  };
  using testing::Pair;
  Shell->State()->Set(GameState::Gameplay);
  EXPECT_THAT(quit(), Pair(0, 0));
  EXPECT_TRUE(Shell->Screens()->Shows(QuitDialogue));
  Visit.Actions->QuitCancel->Execute();
  Game.Run(0.5f);

  IsWon = true;
  EXPECT_THAT(quit(), Pair(0, 1)) << "While it goes on";
  IsWon = false;
  Visit.Actions->Restart->Execute();
  Shell->State()->Set(GameState::Gameplay);
  auto ending = Shell->Finish(true, 1);
  EXPECT_THAT(quit(), Pair(0, 2)) << "While it ends";
  // The report has emptied the result, so the pending `Finish` ends at its next check rather than
  // after its second.
  Game.Frame();
  EXPECT_TRUE(ending.IsDone()) << "It has no say in the next level";
  EXPECT_THAT(quit(), Pair(1, 2));
  Visit.Actions->Restart->Execute();
  Shell->Finish(false, 1);
  EXPECT_THAT(quit(), Pair(2, 2));
}

// The game still moves in the frame in which the player taps.
TEST_F(ArcadeShell, AWinCountsThoughItComesAsThePlayerIsAskedWhetherToLeave) {
  Open();
  CloseHelp();
  // The win comes while the dialogue is up, first through `Finish`, then through `IsWon` alone.
  for (bool goesOn : {false, true}) {
    Visit.Actions->Restart->Execute();
    Shell->State()->Set(GameState::Gameplay);
    Game.Run(0.5f);
    Visit.Actions->Quit->Execute();
    IsWon = goesOn;
    if (!goesOn) Shell->Finish(true, 1);
    Game.Run(0.5f);
    Results.clear();
    Game.Tap(The<World>().Find<DialogueWidgetView>()->ConfirmButton->GetTransform().Position());
    EXPECT_THAT(Results, testing::ElementsAre(true));
    EXPECT_EQ(std::exchange(Left, 0), 1);
    IsWon = false;
  }
}

TEST_F(ArcadeShell, AWinCountsThoughThePlayerPutsTheGameAwayAndNeverComesBack) {
  Open();
  CloseHelp();
  for (bool goesOn : {false, true}) {
    Visit.Actions->Restart->Execute();
    Shell->State()->Set(GameState::Gameplay);
    IsWon = goesOn;
    if (!goesOn) Shell->Finish(true, 1);
    Results.clear();
    The<Application>().SetPaused(true);
    // No frame has run since the pause, so the report has to be made within the call.
    EXPECT_THAT(Results, testing::ElementsAre(true));
    The<Application>().SetPaused(false);
    Game.Frame();
    IsWon = false;
  }
}

TEST_F(ArcadeShell, WhatGoesWithAWinIsGoneThoughThePlayerPutTheGameAwayOverTheHelp) {
  Open();
  CloseHelp();
  Shell->State()->Set(GameState::Gameplay);
  Shell->Finish(true, 1);
  Visit.Actions->Help->Execute();
  Game.Run(0.5f);
  // This reports the win while the help is open; the quit button goes only once the help is
  // closed.
  The<Application>().SetPaused(true);
  The<Application>().SetPaused(false);
  Game.Run(0.5f);
  EXPECT_TRUE(Shell->Screens()->Shows(Onboard));
  CloseHelp();
  EXPECT_FALSE(Shell->Screens()->Shows(QuitButton));
}

TEST(LevelSet, ReplacesTheLevelWheneverTheGameIsIdleAndRepeatsLaterOnes) {
  TestGame game;
  auto state = New<Property<GameState>>();
  auto number = New<Property<int>>(2);
  constexpr int PlayedOnce = 5;
  std::vector<int> made;
  Ref<SceneObject> old;
  auto make = [&](int level) {
    EXPECT_FALSE(old) << "There is one level at a time";
    made.push_back(level);
    auto object = New<SceneObject>("Level");
    The<World>().ActiveScene().Add(object);
    return object;
  };
  auto levels = AddTo(
      game, New<LevelSet>({.State = state, .Level = number, .Count = 40, .PlayedOnce = PlayedOnce, .Make = make}));
  auto next = [&](int level) {
    old = levels->CurrentLevel->Value();
    // Numbers count from 0 and `Make` gets them from 1, so 39 gives level 40, the last.
    number->Set(level);
    state->Set(GameState::GameOver);
    state->Set(GameState::Idle);
    game.Run(0.1f);
    return made.back();
  };
  game.Run(0.1f);
  EXPECT_TRUE(levels->CurrentLevel->Value());
  EXPECT_EQ(next(39), 40);
  int replayed = next(40);
  EXPECT_EQ(next(40), replayed) << "The second try is one";
  EXPECT_NE(next(41), replayed);
  // With 40 levels and 5 played once, repeats end at 35, so 36 to 40 don't come again.
  for (int level = 42; level < 60; ++level)
    EXPECT_THAT(next(level), testing::AllOf(testing::Gt(30), testing::Le(40 - PlayedOnce)));
  EXPECT_EQ(made.front(), 3);
}

}  // namespace minigames::frame
