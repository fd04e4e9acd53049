/*
 * Plays the hub through its real entity and views, by taps on cards and by the commands that links
 * send. The backend's answers are prepared by each test, and scene contexts are collected in
 * Scenes instead of being loaded, so a test can look at what a game would have been given. Web
 * pages and the wipe leave their names in Opened. Answers and pretended scenes have to be in place
 * before the step that asks for them.
 */
#include "game/town/minigames/MiniGamesEntity.h"

#include "engine/text/Text.h"
#include "game/app/scenes/SceneLogics.h"
#include "game/minigames/frame/visit/ArcadeSceneContext.h"
#include "game/minigames/match3/town/Match3SceneContext.h"
#include "game/town/hud/test/HudFixture.h"
#include "game/town/minigames/MiniGamesConfig.h"
#include "game/town/minigames/merge/Merge2SceneContext.h"
#include "game/town/minigames/screen/MiniGamesScreenEntity.h"
#include "game/town/minigames/screen/MiniGamesUiView.h"

namespace town::minigames {

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Holds the commands and properties that the rest of the town would own, so that a test can change
// them while the hub runs.
class MiniGamesHub : public HudFixture {
 protected:
  // By default the player is at level 3 of 5 and the cost of 10 equals their energy, so a paid
  // start just passes. Level 6 is the first beyond the last.
  void Build(int level = 3, int cost = 10) {
    Ui.ShowHud();
    Ui.AddPlainWidgets({UiWidgetIds::HudEnergy});
    // The lower-case "hook" is deliberately no known type: its 2 must not be counted, and the card
    // shows 0 hooks.
    Backend->Answer("match3/items", R"({"itemsAmountByType": {"ERASER": 3, "hook": 2, "BRUSH": 1}})");
    data::MiniGameStatus status{.MetaBusinessId = "match3", .CurrentLevel = level, .ActionPoints = cost};
    status.Config.AdditionalCoins = 15;
    Hub = AddTo(Game, New<MiniGamesEntity>({
                          .MiniGamesConfig = The<Assets>().Load<MiniGamesConfig>("config/town/MiniGamesConfig"),
                          .Match3LevelsCount = 5,
                          .MiniGames = {status,
                                        {.MetaBusinessId = "cabbo", .ActionPoints = 1},
                                        {.MetaBusinessId = "munchet", .ActionPoints = 1}},
                          .UiCommon = Ui.Root,
                          .ShowMiniGamesScreen = Show,
                          .LoadScene = [this](auto scene) { Scenes.push_back(scene); },
                          .NetworkClient = Backend->Client(),
                          .Analytics = Analytics,
                          .TallyxAnalytics = Analytics,
                          .SetInputLocked = Ui.SetInputLocked,
                          .ActionPoints = ActionPoints,
                          .StartMiniGame = Start,
                          .OpenWipe = Opens("wipe"),
                          .WipeShowStatus = WipeStatus,
                          .Match3Wiped = Wiped,
                          .Match3Lvl = Match3Lvl,
                          .HudRouteState = {UiWidgetIds::HudWidgets()},
                          .PlaySound = Ui.PlaySound,
                          .IsStepsEnabled = IsStepsEnabled,
                          .Features = Features,
                          .OpenWebView = [this](const std::string& url) { Opened.push_back(url); },
                          .SnailUrl = "snail page",
                      }));
  }

  void Open(ShowMiniGamesEvent event = {}) {
    Show->Execute(event);
    Ui.Settle();
  }

  // Each name is looked for below the one before.
  static Ref<SceneObject> Part(std::vector<std::string> names) {
    // Looks for the last name first and then climbs through the parents, moving on to the name
    // before whenever one matches. Other objects may lie in between: {"Match3", "Play"} finds a
    // "Play" anywhere below a "Match3". The first object that fits is taken, and null means there
    // is none. The names must not be empty.
    for (auto& found : The<World>().FindAll<Transform>()) {
      auto wanted = names.rbegin();
      if (found->Owner().Name() != *wanted) continue;
      for (const Transform* at = found.Get(); at && wanted != names.rend(); at = at->Parent()) {
        // Adds one on a match and nothing otherwise. The object itself is compared first, which
        // uses up the last name.
        wanted += at->Owner().Name() == *wanted;
      }
      if (wanted == names.rend()) return &found->Owner();
    }
    return nullptr;
  }
  // Needs the part to exist and to carry a text, as it doesn't check for null.
  static std::string Read(std::vector<std::string> names) { return Part(names)->GetComponent<Text>()->GetText(); }
  void Tap(std::vector<std::string> names) {
    Ui.Tap(Part(names)->GetTransform());
    // Once a scene has been asked for, the input stays locked, so there is no settling to wait
    // for.
    if (Scenes.empty()) Ui.Settle();
  }

  static std::vector<std::string> Cards() {
    std::vector<std::string> ids;
    auto& list = *Find<MiniGamesUiView>()->Scroller;
    for (int i = list.FirstDataIndex(); i <= list.LastDataIndex(); ++i)
      ids.push_back(list.CellViewAt(i)->CellIdentifier);
    return ids;
  }
  // An entry without content is enough for the scene to count as known. Without it, LacksItsScene
  // turns the start away.
  static void PretendTheScene(std::string_view name) { The<app::SceneLogics>().Replace(name, {}); }

  Ref<Command<ShowMiniGamesEvent>> Show = New<Command<ShowMiniGamesEvent>>();
  Ref<Command<std::string>> Start = New<Command<std::string>>();
  Ref<Command<>> Wiped = New<Command<>>();
  Ref<Property<int>> ActionPoints = New<Property<int>>(10), Match3Lvl = New<Property<int>>();
  Ref<Property<bool>> IsStepsEnabled = New<Property<bool>>();
  Ref<Property<WipeShowStatus>> WipeStatus = New<Property<WipeShowStatus>>();
  std::vector<Ref<app::ISceneContext>> Scenes;
  Ref<MiniGamesEntity> Hub;
};

TEST_F(MiniGamesHub, APaidLevelIsAskedAboutAndStartedWithTheWayBack) {
  Build();
  Open();
  EXPECT_EQ(Read({"Erasers", "Count"}) + Read({"Hooks", "Count"}) + Read({"Brushes", "Count"}), "301");
  Tap({"Match3", "Play"});
  EXPECT_EQ(Read({"PlayDialogue", "Title"}), "Spend 10 energy?");
  EXPECT_EQ(Read({"Hard", "Coins"}), "+15");
  Tap({"PlayDialogue", "Back"});
  Tap({"Match3", "Play"});
  Tap({"PlayDialogue", "Play"});

  // The start is reported before the click that caused it: no update is under way, so the start
  // logic gets through while the command is still being executed.
  EXPECT_THAT(Analytics->Names(),
              ElementsAre("MiniGames.Icon.Clicked", "MiniGames.MainScreen.Showed", "MiniGames.PreGameScreen.Showed",
                          "MiniGames.PreGameScreen.Closed", "MiniGames.PreGameScreen.ExitButton.Clicked",
                          "MiniGames.PreGameScreen.Showed", "mini_game_started",
                          "MiniGames.PreGameScreen.StartButton.Clicked"));
  // This is the lock taken for the change of scenes, which is kept.
  EXPECT_EQ(Ui.OpenLocks(), 1);
  ASSERT_EQ(Scenes.size(), 1);
  auto scene = Scenes[0].As<match3::Match3SceneContext>();
  EXPECT_EQ(scene->LevelStatus.CurrentLevel, 3);
  EXPECT_EQ(scene->LevelsCount, 5);
  // The HUD and the screen above it. Only the route for missing energy has a third state.
  ASSERT_EQ(scene->ReturnToTovnikUiState->size(), 2);
  EXPECT_TRUE(scene->ReturnToTovnikUiState->back().Contains(UiWidgetIds::MiniGamesScreen));
}

TEST_F(MiniGamesHub, TooLittleEnergyIsToldFirstAlsoToALinkAndTheCardFollowsIt) {
  // Level 6 of 5 and 9 energy for a cost of 10: both dialogues would fit, and the one about energy
  // has to win.
  Build(6);
  ActionPoints->Set(9);
  // Comes without the screen being open, so the hub must open it under the dialogue.
  Start->Execute("match3");
  Ui.Settle();
  EXPECT_THAT(Ui.Shown(), testing::IsSupersetOf({UiWidgetIds::MiniGamesScreen, UiWidgetIds::NoEnergyDialogue}));
  Tap({"NoEnergyDialogue", "Back"});
  EXPECT_TRUE(Part({"Match3", "NotReady"}));
  Tap({"Match3", "Play"});
  Tap({"NoEnergyDialogue", "Back"});
  EXPECT_THAT(Scenes, IsEmpty());

  ActionPoints->Set(10);
  EXPECT_FALSE(Part({"Match3", "NotReady"}));
  Tap({"Match3", "Play"});
  // The start goes through although level 6 is beyond the count, as the start logic doesn't
  // compare the two.
  Tap({"LevelsCompletedDialogue", "Play"});
  EXPECT_EQ(Scenes.size(), 1);
}

TEST_F(MiniGamesHub, AnArcadeGameIsEnteredByItsLinkIfItIsOpenAndTheEnergyIsThere) {
  PretendTheScene(app::SceneNames::Cabbo);
  PretendTheScene(app::SceneNames::Munchet);
  Build();
  Backend->Answer("mini-game/status", R"([{"metaBusinessId": "cabbo", "status": "LOCKED"},
      {"metaBusinessId": "munchet", "status": "UNLOCKED", "actionPointsValue": 1}])");
  // The update still has the game locked, so the link ends at the cards. The same answer unlocks
  // Munchet, which is why its starts below need no further request.
  Start->Execute("cabbo");
  Game.Run(0.1f);
  Ui.Settle();
  EXPECT_THAT(Ui.Shown(), testing::Contains(UiWidgetIds::MiniGamesScreen));
  ActionPoints->Set(0);
  Start->Execute("munchet");
  Ui.Settle();
  EXPECT_THAT(Ui.Shown(), testing::Contains(UiWidgetIds::NoEnergyDialogue));
  EXPECT_THAT(Scenes, IsEmpty());

  // One point is exactly the cost.
  ActionPoints->Set(1);
  Start->Execute("munchet");
  Game.Run(0.1f);
  ASSERT_EQ(Scenes.size(), 1);
  auto arcade = Scenes[0].As<::minigames::frame::ArcadeSceneContext>();
  EXPECT_TRUE(arcade->WithoutEnergy->back().Contains(UiWidgetIds::NoEnergyDialogue));
}

TEST_F(MiniGamesHub, OnlyGamesThatAreThereHaveACardAndCanBeStarted) {
  Build();
  // An unknown game, an id in the wrong case and an empty one: ids are compared exactly. The start
  // logic leaves before it locks the input, hence no open locks.
  for (auto id : {"chess", "Match3", ""}) Start->Execute(id);
  EXPECT_THAT(Scenes, IsEmpty());
  EXPECT_EQ(Ui.OpenLocks(), 0);
  Open();
  EXPECT_THAT(Cards(), ElementsAre("header", "merge", "match3", "snail"));
  Ui.TapBackButton();
  Ui.Settle();
  EXPECT_EQ(Reports("MiniGames.MainScreen.ExitButton.Clicked"), 1);

  PretendTheScene(app::SceneNames::Merge2);
  PretendTheScene(app::SceneNames::Tradory);
  Open({.ElementsToHide = {"snail"}});
  EXPECT_THAT(Cards(), ElementsAre("header", "merge", "match3"));
  // The merge game costs nothing by its built-in status, so it starts even with no energy.
  ActionPoints->Set(0);
  Tap({"Merge", "Play"});
  EXPECT_THAT(Analytics->Last(), testing::MatchesRegex(R"(\{"mini_game_type":"merge","level":0,)"
                                                       R"("mini_game_session_id":"[a-z0-9]{32}",.*)"));
  // Its scene is known but its status isn't, so neither the lock check nor the energy check stops
  // it, and there is no data to report the start with.
  Start->Execute("tradory");
  ASSERT_EQ(Scenes.size(), 2);
  EXPECT_TRUE(Scenes[0].As<Merge2SceneContext>());
  EXPECT_EQ(Scenes[1]->SceneName(), app::SceneNames::Tradory);
  EXPECT_EQ(Reports("mini_game_started"), 1) << "Nothing is known of the second game";
}

TEST_F(MiniGamesHub, TheSnailIsAPageForThoseWhoseStepsAreCounted) {
  SetToggle("toggle-snail", true);
  PretendTheScene(app::SceneNames::Merge2);
  Build();
  Open({.ElementToFocus = "snail"});
  Tap({"Snail", "Play"});
  EXPECT_THAT(Opened, IsEmpty());
  IsStepsEnabled->Set(true);
  Tap({"Snail", "Play"});
  EXPECT_THAT(Opened, ElementsAre("snail page"));
  // A web page is no change of scenes, so the input stays free.
  EXPECT_EQ(Ui.OpenLocks(), 0);
}

TEST_F(MiniGamesHub, OffersTheResetWhileItIsWantedAndThenShowsTheNewLevel) {
  Build();
  WipeStatus->Set(WipeShowStatus::Both);
  // An offer counts as shown only once the screen is open.
  EXPECT_EQ(Reports("reset_game_shown"), 0);
  Open({.ElementsToHide = {"merge"}});
  Tap({"Games", "Reset"});
  EXPECT_THAT(Opened, ElementsAre("wipe"));
  EXPECT_EQ(Reports("reset_game_shown"), 1);
  WipeStatus->Set(WipeShowStatus::UserProfile);
  EXPECT_THAT(Cards(), ElementsAre("header", "match3", "snail"));

  Wiped->Execute();
  Game.Run(0.1f);
  // The failed update leaves the statuses as they were.
  EXPECT_EQ(Read({"Level", "Label"}), "Level 3") << "The backend has not answered";
  Backend->Answer("mini-game/status", R"([{"metaBusinessId": "match3", "currentLevel": 1}])");
  Wiped->Execute();
  Game.Run(0.1f);
  EXPECT_EQ(Read({"Level", "Label"}), "Level 1");
  // The card has moved to level 1, while this property still holds the level from the hub's start.
  EXPECT_EQ(Match3Lvl->Value(), 3);
}

TEST_F(MiniGamesHub, AfterAResetNoLevelStartsBeforeTheNewStatusHasCome) {
  Build();
  Backend->Answer("mini-game/status", R"([{"metaBusinessId": "match3", "currentLevel": 1}])");
  // Keeps the request open, so that the start arrives in the middle of the update.
  Game.HoldOutsideWork();
  Wiped->Execute();
  Start->Execute("match3");
  Game.Run(0.1f);
  EXPECT_THAT(Scenes, IsEmpty());
  // Here the lock is that of the wait sign, as no scene has been asked for yet.
  EXPECT_EQ(Ui.OpenLocks(), 1);

  Game.ReleaseOutsideWork();
  Game.Run(0.1f);
  ASSERT_EQ(Scenes.size(), 1);
  EXPECT_EQ(Scenes[0].As<match3::Match3SceneContext>()->LevelStatus.CurrentLevel, 1);
}

}  // namespace

}  // namespace town::minigames
