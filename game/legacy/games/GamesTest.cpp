/*
 * Tests the older town's list of games: which cards it shows, where a tap on one leads, and how
 * its menus open and close. The fixture joins a GamesScreenLogic and the menus' state classes to a
 * graph of state names, and sets the backend's answers beforehand. A test changes answers, energy
 * or flags, moves with Menus.GoTo or a tap, and lets the game run for a moment. Then it reads the
 * state the menus have reached, the widgets on the screen, or the games noted in Started.
 */
#include "engine/assets/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/scene/Instantiate.h"
#include "engine/text/Text.h"
#include "game/api/errors/ErrorHandler.h"
#include "game/api/player/ActionPointsParser.h"
#include "game/api/player/ResourcesParser.h"
#include "game/api/test/ApiFixture.h"
#include "game/core/ext/TransformExtensions.h"
#include "game/host/test/TestBridge.h"
#include "game/legacy/games/CoinsPopupUI.h"
#include "game/legacy/games/GameCellView.h"
#include "game/legacy/games/GamesScreenUI.h"
#include "game/legacy/games/GamesStates.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/MainMenuUI.h"
#include "game/legacy/menus/MainScreenStates.h"
#include "game/legacy/menus/test/TestWaitSign.h"
#include "game/legacy/menus/test/TownMenus.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/widgets/CloseButton.h"
#include "game/ui/zorvik/screens/widgets/Numbers.h"

namespace legacy {

using testing::ElementsAre;

namespace {

// One entry of the backend's list of games, where `cost` is the action points it asks for. The
// doubled braces come out of fmt::format as single ones, so the result can go into a JSON array as
// it is.
std::string Status(std::string_view id, int level, int cost, std::string_view status = "UNLOCKED") {
  return fmt::format(R"({{"metaBusinessId": "{}", "currentLevel": {}, "actionPointsValue": {}, "status": "{}",
      "multiplier": 1}})",
                     id, level, cost, status);
}

// The members below are initialised before the constructor's body runs, so the body can hand
// IsMergeOn and IsBack to the logic. Both sides share these properties, and a test can change them
// while the logic lives.
struct GamesTest : api::ApiFixture {
  GamesTest() {
    AddTo(Game, StartMergeGame->Subscribe([this] { Started.push_back("merge"); }));
    Logic = AddTo(Game, New<GamesScreenLogic>({
                            .IsMergeGameEnabled = IsMergeOn,
                            .StartMergeGame = StartMergeGame,
                            .StartMiniGame = [this](auto& card) { Started.push_back(card.BusinessId); },
                            .LevelsCount = 50,
                            .IsLoadingFromMiniGame = IsBack,
                            .IsLoadedFromOtherMiniGame = New<Property<bool>>(false),
                        }));
    TheScreen<MainMenuUI>();
    TheScreen<GamesScreenUI>()->Init(Logic);
    // These names of the graph get their state classes here. Others, such as
    // mini_games_screen_idle and games_to_match_completed, get none from this fixture.
    Menus.AddState<MainScreenShowState>("main_screen_show");
    Menus.AddState<MainScreenIdleState>("main_screen_idle");
    Menus.AddState<MainToGamesState>("mini_games_screen_show");
    Menus.AddState<GamesToMainState>("mini_games_screen_hide");
    Menus.AddState<GamesToPlayGameState>("spend_action_points_idle");
    Menus.AddState<GamesToNoEnergyState>("no_action_points_idle");
    Menus.AddState<MainToCoinsState>("resources_screen_show");
    Menus.AddState<CoinsToGamesState>("resources_to_mini_games");
    Servers->Answer("user/resources", R"({"userId": "1", "resourcesAmount": 1234567})");
    Servers->Answer("match3/items", R"({"availableItems": []})");
    Servers->Answer("mini-game/status", fmt::format("[{}, {}, {}]", Status("stack", 3, 1), Status("match3", 7, 10),
                                                    Status("cabbo", 0, 1, "LOCKED")));
    SetEnergy(5);
  }

  // Changing the backend's answer alone wouldn't reach the data that is already held, so the
  // parser is made to ask again, and a frame passes for the answer to arrive.
  void SetEnergy(int amount, bool isInfinite = false) {
    Servers->Answer("user/action-points", fmt::format(R"({{"userId": "1", "currentAmount": {}, "capacity": 9,
        "restorationPeriod": "PT1M", "nextPointRestoredInSec": 50, "isInfinite": {}, "infiniteInSec": 90}})",
                                                      amount, isInfinite));
    The<api::ApiData>().Get<api::ActionPointsParser>()->RequestData(true);
    Game.Frame();
  }

  // Loads the list anew and returns the ids in their order. They come through a callback, so a
  // tenth of a second passes before they are read; if it hasn't come by then, the result is empty.
  std::vector<std::string> List() {
    std::vector<std::string> ids;
    Logic->Load([&](auto items) {
      for (auto& item : items) ids.push_back(item.CellId);
    });
    Game.Run(0.1f);
    return ids;
  }

  // A dash joins a state to one that may follow it, and a comma begins another path. The last path
  // leads from Idle straight to the list, for whoever comes back from a game.
  TownMenus Menus{
      Game,
      "Idle - main_screen_show - main_screen_idle - mini_games_screen_show - mini_games_screen_idle - "
      "mini_games_screen_hide - main_screen_show, main_screen_idle - resources_screen_show - resources_screen_idle - "
      "resources_to_mini_games - mini_games_screen_show, spend_action_points_idle - mini_games_screen_idle - "
      "no_action_points_idle, games_to_match_completed - mini_games_screen_idle, resources_screen_idle - "
      "main_screen_show, Idle - mini_games_screen_show"};
  host::TestBridge Host;
  Ref<Property<bool>> IsMergeOn = New<Property<bool>>(true), IsBack = New<Property<bool>>(false);
  Ref<Command<>> StartMergeGame = New<Command<>>();
  Ref<GamesScreenLogic> Logic;
  std::vector<std::string> Started;
};

}  // namespace

// The backend names stack, match3 and cabbo in this order, but match3 moves ahead, and merge and
// boosts are added. During onboarding one card is left: merge, or match3 where the merge game is
// off. Both switches take effect at the next load, with the same logic.
TEST_F(GamesTest, TheListBeginsWithMatchThreeAndWhoIsTaughtSeesOneGame) {
  EXPECT_THAT(List(), ElementsAre("merge", "match3", "boosts", "stack", "cabbo"));
  Logic->SetOnboardState(true);
  EXPECT_THAT(List(), ElementsAre("merge"));
  IsMergeOn->Set(false);
  EXPECT_THAT(List(), ElementsAre("match3"));
  Logic->SetOnboardState(false);
  EXPECT_THAT(List(), ElementsAre("match3", "boosts", "stack", "cabbo"));
}

// The level on a card has to agree with the backend's rules, or the card would promise its game at
// the wrong time. The rules are looked up by the identifier that the loaded card carries, not by
// the name it is loaded under.
TEST_F(GamesTest, ALockedCardTellsTheLevelThatOpensIt) {
  Json levels = ParseJson(ReadFile(GameFolder() / "standins/backend/data/ArcadeRules.json"))["Games"];
  for (auto game : {"Runner", "Flick", "Racer", "Stack", "Rhythm", "Strap", "Hatch"}) {
    auto card = Instantiate(The<Assets>().Load<SceneObject>(std::string("legacy/games/") + game));
    auto view = card->GetComponent<GameCellView>();
    view->SetCard({.BusinessId = view->CellIdentifier, .Status = data::MiniGameLockStatus::LOCKED}, {});
    auto words = card->GetTransform().Find("Play/Locked/Label")->Owner().GetComponent<Text>()->GetText();
    EXPECT_EQ(words, fmt::format("Town level {}", int(levels[view->CellIdentifier]))) << game;
  }
}

// A request left open keeps the sign up: it is looked for after 1 second and again after 45 in
// all. Closing the screen has to take it down although no answer has come.
TEST_F(GamesTest, WhoeverWaitsForTheListSeesItUntilTheyLeave) {
  TestWaitSign sign(Game);
  Servers->Stall("mini-game/status");
  Menus.GoTo("main_screen_show");
  Menus.GoTo("mini_games_screen_show");
  // Until the backend is no longer asked.
  for (float seconds : {1, 44}) {
    Game.Run(seconds);
    EXPECT_TRUE(sign.IsSeen());
  }
  TheScreen<GamesScreenUI>()->OnCloseCallbackDefault();
  Game.Run(1);
  EXPECT_FALSE(sign.IsSeen());
}

TEST_F(GamesTest, WhoeverWaitsForAListThatCantBeHadIsTold) {
  TestWaitSign sign(Game);
  int told = 0;
  AddTo(Game, The<api::ErrorHandler>().ErrorReceived().Subscribe([&] { ++told; }));
  Servers->Stall("mini-game/status");
  Menus.GoTo("main_screen_show");
  Menus.GoTo("mini_games_screen_show");
  Game.Run(1);
  EXPECT_TRUE(sign.IsSeen());
  // The request to refuse is the last but one, as another has gone out after it. The refusal ends
  // the wait and is announced once.
  Servers->Requests.end()[-2]->Answer({.Status = 409});
  Game.Run(1);
  EXPECT_FALSE(sign.IsSeen());
  EXPECT_EQ(told, 1);
}

// Energy is 5 and there are 50 levels. Match3 at level 51 is complete, whatever it costs, while at
// level 50 a cost of 5 can just be paid. Stack doesn't end there: at level 51 its cost of 6 is
// compared with the 5 and found too high. Merge starts at a cost of 9 without the question of
// energy.
TEST_F(GamesTest, ACardLeadsWhereEnergyAndLevelsAllow) {
  Menus.GoTo("main_screen_show");
  Menus.GoTo("mini_games_screen_show");
  auto tap = [&](const char* id, int level, int cost) {
    if (Menus.State() != "mini_games_screen_idle") Menus.GoTo("mini_games_screen_idle");
    Logic->HandleGameCardClicked({.BusinessId = id, .StartActionPoints = cost, .CurrentLevel = level});
    Game.Run(1);
    return Menus.State();
  };
  EXPECT_EQ(tap("match3", 51, 99), "games_to_match_completed") << "before the question of energy";
  EXPECT_EQ(tap("match3", 50, 5), "spend_action_points_idle");
  EXPECT_EQ(tap("stack", 51, 6), "no_action_points_idle");
  EXPECT_EQ(tap("merge", 0, 9), "mini_games_screen_idle");
  EXPECT_THAT(Started, ElementsAre("merge"));
  // With infinite energy the amount of 0 doesn't matter, and the game starts from the list without
  // the menu that spends points.
  SetEnergy(0, true);
  EXPECT_EQ(tap("stack", 3, 6), "mini_games_screen_idle");
  tap("stack", 3, 6);
  EXPECT_THAT(Started, ElementsAre("merge", "stack", "stack")) << "the first one may have failed to start";
  // The test itself doesn't raise this flag; the taps have done it through the logic.
  EXPECT_TRUE(IsBack->Value());
}

TEST_F(GamesTest, TheWayLeadsFromTheCoinsToTheListAndHome) {
  auto menu = TheScreen<MainMenuUI>();
  auto close = TheScreen<ui::zorvik::CloseButtonUI>();
  Menus.GoTo("main_screen_show");
  Menus.GoTo("resources_screen_show");
  EXPECT_EQ(Menus.State(), "resources_screen_idle");
  Menus.GoTo("resources_to_mini_games");
  EXPECT_EQ(Menus.State(), "mini_games_screen_idle");
  EXPECT_TRUE(menu->GetElement(MSElementType::Resources)->IsEnabled());
  EXPECT_FALSE(TheScreen<CoinsPopupUI>()->IsEnabled());

  // The coins counter goes while the player is told of missing energy, and has to come back with
  // the list.
  Menus.GoTo("no_action_points_idle");
  EXPECT_FALSE(menu->GetElement(MSElementType::Resources)->IsEnabled());
  Menus.GoTo("mini_games_screen_idle");
  EXPECT_TRUE(menu->GetElement(MSElementType::Resources)->IsEnabled());

  // The close button leads through mini_games_screen_hide and main_screen_show, which have two
  // seconds to reach the main screen.
  Menus.Tap(*close->CloseButton()->Button());
  Game.Run(2);
  EXPECT_EQ(Menus.State(), "main_screen_idle");
  EXPECT_TRUE(menu->GetElement(MSElementType::Games)->IsEnabled());
  EXPECT_FALSE(TheScreen<GamesScreenUI>()->IsEnabled() || close->IsEnabled());
  EXPECT_EQ(Menus.Camera->CullingMask, LayerMask::All()) << "the town is drawn again";
}

// The new amount is set while the sheet is already open, so the label has to follow it instead of
// keeping what it showed at first.
TEST_F(GamesTest, TheCoinsSheetCountsWhatArrivesMeanwhile) {
  Menus.GoTo("main_screen_show");
  Menus.GoTo("resources_screen_show");
  The<api::ApiData>().Get<api::ResourcesParser>()->SetData({.ResourcesAmount = 1500}, false);
  auto count = FindChildInHierarchy(TheScreen<CoinsPopupUI>()->GetTransform(), "Amount");
  EXPECT_EQ(count->Owner().GetComponent<Text>()->GetText(), ui::zorvik::SeparateDigits(1500));
}

TEST_F(GamesTest, WhoComesBackFromAGameFindsTheListWithItsCounters) {
  // The flag is set before the list's state is entered from Idle, with no main screen before it.
  // Once the player has closed the list it has to be down, or a later visit would pass for a
  // return too.
  IsBack->Set(true);
  Menus.GoTo("mini_games_screen_show");
  EXPECT_EQ(Menus.State(), "mini_games_screen_idle");
  EXPECT_TRUE(TheScreen<MainMenuUI>()->GetElement(MSElementType::Resources)->IsEnabled());
  TheScreen<GamesScreenUI>()->Screen()->OnClose();
  Game.Run(2);
  EXPECT_EQ(Menus.State(), "main_screen_idle");
  EXPECT_FALSE(IsBack->Value());
}

}  // namespace legacy
