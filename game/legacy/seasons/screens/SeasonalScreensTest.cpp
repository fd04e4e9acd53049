/*
 * Drives the menus through the states and screens of seasons, with made-up answers from the
 * servers. The fixture builds the graph of states; a test lays down answers, announces a season
 * and enters a state, then taps parts of the screen, lets time go by and looks at the state, the
 * texts or the requests. Answers have to come first, since an open popup asks for the landing of
 * its season. The choice of a template is checked on its own, without menus.
 */
#include "engine/host/Application.h"
#include "engine/streams/MessageBroker.h"
#include "engine/text/Text.h"
#include "game/api/player/ResourcesParser.h"
#include "game/core/graph/StateMachine.h"
#include "game/core/time/TimeScaler.h"
#include "game/host/test/TestBridge.h"
#include "game/legacy/menus/FeatureButtonView.h"
#include "game/legacy/menus/MainMenuUI.h"
#include "game/legacy/menus/MainScreenStates.h"
#include "game/legacy/menus/test/TownMenus.h"
#include "game/legacy/products/Products.h"
#include "game/legacy/rewards/claim/RewardScreenStatics.h"
#include "game/legacy/seasons/screens/ChestRewardHintDialogueUI.h"
#include "game/legacy/seasons/screens/SeasonalEventScreens.h"
#include "game/legacy/seasons/screens/SeasonalPopupStates.h"
#include "game/legacy/seasons/screens/SeasonalPopupUI.h"
#include "game/legacy/seasons/screens/SeasonalStates.h"
#include "game/legacy/seasons/screens/SeasonsOnMenu.h"
#include "game/legacy/seasons/test/SeasonsFixture.h"
#include "game/minigames/frame/levels/MinigameNames.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/dialogue/InfoDialogueScreenUI.h"

namespace legacy {

namespace {

struct SeasonalScreensTest : SeasonsFixture {
  SeasonalScreensTest() {
    Menus.AddState<MainScreenShowState>("main_screen_show");
    Menus.AddState<MainToSeasonalOpenEventState>("to_seasonal_open_event");
    Menus.AddState<MainToSeasonalCloseEventState>("to_seasonal_close_event");
    Menus.AddState<MainToSeasonalElapsedEventState>("to_seasonal_elapsed_event");
    Menus.AddState<MainToSeasonalReachTargetEventState>("to_seasonal_reach_target_event");
    Menus.AddState<SeasonalShowState>("seasonal_show");
    // Handed to the three states that lie over the popup, so that they lead back to it and not to
    // the town.
    Json back{{"ReturnState", "seasonal_idle"}};
    Menus.AddState<SeasonalToRewardHintState>("seasonal_to_reward_hint", back);
    Menus.AddState<SeasonalToChestState>("seasonal_to_chest", back);
    Menus.AddState<SeasonalToClaimRewardState>("seasonal_to_claim_reward", back);
    IsEnabled->Set(true);
  }

  // One that is running, with its popup open.
  void OpenSeason(std::vector<Json> targets, const std::string& game = "cabbo", int current = 1, int start = -1) {
    // The landing is there before the season is announced, so whatever asks for it finds the
    // answer.
    AnswerLanding("s", Landing(game, current, std::move(targets)));
    // The season ends five hours from now; a start of -1 is in the past, and one of 2 is still to
    // come.
    Announce({Season("s", start, 5, game)});
    // Has to exist before the popup opens, as its constructor gives the popup its seasons and
    // actions. The season is announced already, so it is found in the collection.
    AddTo(Game, New<SeasonsOnMenu>({Seasons, UserId, New<Command<>>()}));
    SeasonalShowState::EnterToState(game, "s");
    Menus.Settle();
  }

  // The button of the news, or the cross of the popup.
  template <class T>
  void Press(std::string_view button) {
    // The ids are fixed, so this serves only season "s" of "cabbo"; tests with others tap for
    // themselves.
    Menus.Tap(*TheSeasonalScreen<T>("cabbo", "s")->GetTransform().Find(button));
    Menus.Settle();
  }

  // A comma begins another chain of states. Chains meet where they name the same state, as many do
  // in seasonal_idle, and a change of state needs such a way.
  TownMenus Menus{
      Game,
      "main_screen_idle - to_seasonal_open_event - seasonal_show - seasonal_idle - main_screen_show - main_screen_idle "
      "- to_seasonal_close_event - main_screen_show, main_screen_idle - to_seasonal_elapsed_event - main_screen_show, "
      "main_screen_idle - to_seasonal_reach_target_event - seasonal_show, seasonal_idle - seasonal_to_reward_hint, "
      "seasonal_idle - seasonal_to_chest, seasonal_idle - seasonal_to_claim_reward, main_screen_idle - seasonal_show"};
};

constexpr std::string_view Button = "Page/Content/Card/Primary", Cross = "Window/Header/Close";

}  // namespace

// The first template is for seasons a and b of "stack", the second for "stack" without naming
// seasons, the third for "cakes".
TEST(SeasonalEventsTemplates, OneForTheSeasonGoesBeforeTheNextInTheList) {
  SeasonalEventsTemplates seasons;
  seasons.Templates.resize(3);
  for (auto& season : seasons.Templates) season.GameBusinessId = "stack";
  seasons.Templates[0].SeasonalBusinessIds = {"a", "b"};
  seasons.Templates[2].GameBusinessId = "cakes";
  // The content name is the game, then a bar and the listed ids if there are some, so it tells
  // which template was found.
  auto find = [&](auto game, auto season) {
    auto* found = seasons.GetTemplate(game, season);
    return found ? found->ContentName() : "none";
  };
  EXPECT_EQ(find("stack", "b"), "stack|a,b");
  // No template lists c, so the first is passed over and the one without ids serves.
  EXPECT_EQ(find("stack", "c"), "stack");
  // An empty id takes the first template of the game, even though that one is for certain seasons.
  EXPECT_EQ(find("stack", ""), "stack|a,b");
  // The game has to match first: "a" is listed, but for "stack".
  EXPECT_EQ(find("trader", "a"), "none");
}

TEST_F(SeasonalScreensTest, ABeginningLeadsToThePopupAndThatToTheTown) {
  // No season is announced here. The two ids are enough to find the template and its screen.
  EXPECT_TRUE(MainToSeasonalOpenEventState::EnterToState("cabbo", "s"));
  Menus.Settle();
  EXPECT_EQ(MainToSeasonalOpenEventState::CurrInstance()->Value()->GameBusinessId(), "cabbo");
  Press<SeasonalOpenEventUI>(Button);
  EXPECT_EQ(Menus.State(), "seasonal_idle");
  // OnExit has cleared the property, so nobody takes the state for the current one any longer.
  EXPECT_FALSE(MainToSeasonalOpenEventState::CurrInstance()->Value());
  EXPECT_FALSE(TheSeasonalScreen<SeasonalOpenEventUI>("cabbo", "s")->IsEnabled());
  // The town still stands still, because SeasonalShowState pauses it too.
  EXPECT_EQ(The<core::TimeScaler>().TimeScale(), 0);

  Press<BaseSeasonalPopupUI>(Cross);
  EXPECT_EQ(Menus.State(), "main_screen_idle");
  EXPECT_EQ(The<core::TimeScaler>().TimeScale(), 1);
}

TEST_F(SeasonalScreensTest, AnEndLeadsToTheTownAndATargetToThePopup) {
  MainToSeasonalCloseEventState::EnterToState("cabbo", "s");
  Menus.Settle();
  Press<SeasonalCloseEventUI>(Button);
  EXPECT_EQ(Menus.State(), "main_screen_idle");

  MainToSeasonalElapsedEventState::EnterToState("cabbo", "s");
  Menus.Settle();
  Press<SeasonalElapsedEventUI>(Button);
  EXPECT_EQ(Menus.State(), "main_screen_idle");
  EXPECT_EQ(The<core::TimeScaler>().TimeScale(), 1);

  MainToSeasonalReachTargetEventState::EnterToState("cabbo", "s");
  Menus.Settle();
  // The same kind of screen as for the end, but TellOfTarget has given its button another way: to
  // SeasonalShowState, which goes on to seasonal_idle.
  Press<SeasonalCloseEventUI>(Button);
  EXPECT_EQ(Menus.State(), "seasonal_idle");
}

TEST_F(SeasonalScreensTest, ASeasonHasAButtonFromItsBeginningUntilEverythingIsWon) {
  OpenSeason({Target(1, "IN_PROGRESS")});
  Press<BaseSeasonalPopupUI>(Cross);
  auto& season = First();
  auto button = TheScreen<MainMenuUI>()->GetElement(MSElementType::Seasonal);
  button->Enable();
  // IsOpen asks for IsGameOpenEventCompleted, so a running season alone doesn't bring up the
  // button.
  EXPECT_FALSE(button->Owner().IsActive()) << "the player hasn't heard of it";
  season.IsGameOpenEventCompleted->Set(true);
  EXPECT_TRUE(button->Owner().IsActive());
  // One flag of an ending is enough to hide the button, but it stays in the menu.
  season.IsGameCloseEventCompleted->Set(true);
  EXPECT_FALSE(button->Owner().IsActive());
  // An empty announcement takes the season out of the collection, and with it goes the button
  // itself, not only its visibility.
  Announce({});
  EXPECT_FALSE(TheScreen<MainMenuUI>()->GetElement(MSElementType::Seasonal));
}

TEST_F(SeasonalScreensTest, WhatIsOnTheWayIsExplainedAndPlayStartsTheGame) {
  std::vector<std::string> started;
  // Subscribed before anything is tapped. RunGame carries the id of the season, hence "s" and not
  // "cabbo" below.
  AddTo(Game, Seasons->MiniGamesActions->RunGame->Subscribe([&](const std::string& id) { started.push_back(id); }));
  OpenSeason({Target(1, "IN_PROGRESS"), Target(2, "UNAVAILABLE")});
  auto popup = TheSeasonalScreen<BaseSeasonalPopupUI>("cabbo", "s");
  auto tap = [&](std::string_view part) {
    Menus.Tap(*core::FindChildInHierarchy(popup->GetTransform(), part));
    Menus.Settle();
  };
  tap("Play");
  EXPECT_THAT(started, testing::ElementsAre("s"));
  tap("Face");
  EXPECT_EQ(Menus.State(), "seasonal_to_reward_hint");
  Menus.GoTo("seasonal_idle");
  EXPECT_TRUE(popup->IsEnabled());
}

TEST_F(SeasonalScreensTest, APopupSaysAtOnceThatItsSeasonIsOver) {
  OpenSeason({Target(1, "IN_PROGRESS")});
  Press<BaseSeasonalPopupUI>(Cross);
  SeasonalShowState::EnterToState("cabbo", "s");
  Menus.Settle();
  // The two frames make 5 * 3600 + 0.5 seconds, so the second one carries the open popup past the
  // end of its season. It has to notice by itself, as nothing is tapped or opened again.
  Game.Frame(5 * 3600 - 5);
  Game.Frame(5.5f);
  auto popup = TheSeasonalScreen<BaseSeasonalPopupUI>("cabbo", "s");
  auto button = core::FindChildInHierarchy(popup->GetTransform(), "Caption");
  EXPECT_EQ(button->Owner().GetComponent<Text>()->GetText(), "The season is over");
}

TEST_F(SeasonalScreensTest, APopupSaysThatItsSeasonHasntBegun) {
  // Starts at 2 and ends at 5, so the popup is open before its season is.
  OpenSeason({Target(1, "UNAVAILABLE")}, "cabbo", 1, 2);
  auto popup = TheSeasonalScreen<BaseSeasonalPopupUI>("cabbo", "s");
  auto button = core::FindChildInHierarchy(popup->GetTransform(), "Caption");
  EXPECT_EQ(button->Owner().GetComponent<Text>()->GetText(), "It hasn’t begun yet");
}

TEST_F(SeasonalScreensTest, APopupKnowsItsSeasonAlsoWhereTheGameHasAnotherOneForOtherSeasons) {
  auto& templates = The<Assets>().Load<SeasonalEventsTemplates>("config/legacy/SeasonalEvents")->Templates;
  // A copy, so that the template which serves "s" stays in the list unchanged.
  auto other = templates.front();
  ASSERT_EQ(other.GameBusinessId, "cabbo");
  other.SeasonalBusinessIds = {"other"};
  // In front, where a search by the game alone would end. Only the id "s" leads past it to the
  // right template.
  templates.insert(templates.begin(), other);
  std::vector<std::string> started;
  AddTo(Game, Seasons->MiniGamesActions->RunGame->Subscribe([&](const std::string& id) { started.push_back(id); }));
  OpenSeason({Target(1, "IN_PROGRESS")});
  auto popup = TheSeasonalScreen<BaseSeasonalPopupUI>("cabbo", "s");
  Menus.Tap(*core::FindChildInHierarchy(popup->GetTransform(), "Play"));
  EXPECT_THAT(started, testing::ElementsAre("s"));
}

TEST_F(SeasonalScreensTest, EveryChestOnTheRoadSaysWhatIsInItAndWhatItTakes) {
  auto second = Target(2, "IN_PROGRESS");
  // Differs from the 50 that the first target takes, so the two chests can't be mixed up
  // unnoticed.
  second["target"] = 80;
  OpenSeason({Target(1, "REWARD_COLLECTED"), second}, "springevent", 2);
  auto popup = TheSeasonalScreen<BaseSeasonalPopupUI>("springevent", "s");
  auto price = TheScreen<ChestRewardHintDialogueUI>()->GetTransform().Find("Page/Content/Card/WayWords/Plate/Price");
  // The opened chest is that of the collected target, the closed one that of the second. Only the
  // first pair spells out its type; the braces after it take the same.
  for (auto [chest, told] : {std::pair("Opened", "50"), {"Closed", "80"}}) {
    Menus.Tap(*core::FindChildInHierarchy(popup->GetTransform(), chest)->Find("Picture"));
    Menus.Settle();
    EXPECT_EQ(Menus.State(), "seasonal_to_chest");
    EXPECT_EQ(price->Owner().GetComponent<Text>()->GetText(), told);
    // The way to a chest starts in seasonal_idle, so the menus go back before the next one is
    // tapped.
    Menus.GoTo("seasonal_idle");
  }
}

// The backend may take its time to say that the player has too little energy.
TEST_F(SeasonalScreensTest, WhoeverHasLeftThePopupIsToldNothing) {
  OpenSeason({Target(1, "IN_PROGRESS")});
  auto popup = TheSeasonalScreen<BaseSeasonalPopupUI>("cabbo", "s");
  auto dialogue = TheScreen<ui::zorvik::InfoDialogueScreenUI>();
  // Tries to tell and answers whether the dialogue is up right after, without a frame in between.
  auto isTold = [&] {
    popup->Tell({7}, "InGame");
    return dialogue->IsEnabled();
  };
  EXPECT_TRUE(isTold());
  Menus.Settle();
  Menus.Tap(*core::FindChildInHierarchy(dialogue->GetTransform(), "Next"));
  Menus.Settle();
  // Closing the dialogue leaves the popup open, so the refusals below come from leaving the popup.
  EXPECT_TRUE(popup->IsEnabled() && !dialogue->IsEnabled());

  // Not settled on purpose: the loop looks right after the tap, 0.1 seconds later and again after
  // 2 more, so while the popup goes as well as when it is gone.
  Menus.Tap(*popup->GetTransform().Find(Cross));
  for (float seconds : {0.0f, 0.1f, 2.0f}) {
    Game.Run(seconds);
    EXPECT_FALSE(isTold()) << seconds;
  }
  EXPECT_EQ(Menus.State(), "main_screen_idle");
  // What isn't told mustn't leave the input locked either, or the player would be stuck in the
  // town.
  EXPECT_FALSE(popup->IsEnabled() || Menus.IsLocked());
}

TEST_F(SeasonalScreensTest, ALongWaitForATargetIsToldInDaysAsSoonAsTheOneBeforeIsReached) {
  auto target = Target(2, "UNAVAILABLE");
  // 143.5 hours are 5 days (120 hours) and 23.5 hours, told as 5d 23h. The spare half hour keeps
  // the text the same while the test takes its time.
  target["openingTimestamp"] = Now() + 143 * 3600 + 1800;
  OpenSeason({Target(1, "REWARD_COLLECTED"), target});
  auto popup = TheSeasonalScreen<BaseSeasonalPopupUI>("cabbo", "s");
  auto caption = popup->GetTransform().Find("Window/Content/Page/Play/Face/Caption")->Owner().GetComponent<Text>();
  // A space that doesn't break keeps days and hours on one line. The escape takes just four
  // digits, so the 2 after it belongs to 23h.
  EXPECT_EQ(caption->GetText(), "Next target in 5d\u00a023h");

  // The backend counts what has no levels.
  target["miniGameLevels"] = Json::array();
  AnswerLanding("s", Landing("cabbo", 1, {Target(1, "REWARD_COLLECTED"), target}));
  // Coming back to the application makes the open popup ask for its landing again; without that it
  // wouldn't see the new answer.
  The<Application>().SetFocused(false);
  The<Application>().SetFocused(true);
  Game.Run(0.5f);
  EXPECT_EQ(caption->GetText(), "To the start");
}

TEST_F(SeasonalScreensTest, TheRoadLeadsOnUntilTheNextRewardHasOnlyToWaitForItsTime) {
  auto next = Target(2, "UNAVAILABLE");
  next["miniGameLevels"] = Json::array();
  // Kept whole, since the loop changes its progress and answers with it again.
  auto landing = Landing("springevent", 2, {Target(1, "REWARD_COLLECTED"), next});
  OpenSeason(landing["levels"], "springevent", 2);
  auto popup = TheSeasonalScreen<BaseSeasonalPopupUI>("springevent", "s");
  auto caption = popup->GetTransform().Find("Window/Content/Page/Play/Face/Caption")->Owner().GetComponent<Text>();
  // With 49 there is still something to win, so the button leads to the partners. With 50 only the
  // time is missing, and the button tells that instead.
  for (auto [progress, told] : {std::pair(49, "To the partners"), {50, "Reward in 1h"}}) {
    landing["currentProgress"] = progress;
    AnswerLanding("s", landing);
    The<Application>().SetFocused(false);
    The<Application>().SetFocused(true);
    Game.Run(0.5f);
    EXPECT_EQ(caption->GetText(), told);
  }
}

TEST_F(SeasonalScreensTest, RewardsOfTargetsAreShownOnceInThePopup) {
  // With the player's counters answered, the reward is claimed as soon as the popup has opened.
  // Tests without these answers find the menus in seasonal_idle at that point.
  Servers->Answer("user/resources", R"({"userId": "7", "resourcesAmount": 500})");
  Servers->Answer("user/action-points", R"({"userId": "7", "currentAmount": 5, "capacity": 9, "isInfinite": false,
      "restorationPeriod": "PT1M", "nextPointRestoredInSec": 50, "infiniteInSec": 0})");
  OpenSeason({Target(1, "REWARD_COLLECTED"), Target(2, "IN_PROGRESS")});
  EXPECT_EQ(Menus.State(), "seasonal_to_claim_reward");
  EXPECT_EQ(The<RewardScreenStatics>().LockedCoins, 400);
  EXPECT_FALSE(First().IsShowNotification->Value()) << "There is nothing left to be seen";
  // Long enough for the rewards to be shown and for ReturnState to lead back to the popup.
  Game.Run(12);
  EXPECT_EQ(Menus.State(), "seasonal_idle");
  Game.Run(1);
  Press<BaseSeasonalPopupUI>(Cross);
  // The landing still says REWARD_COLLECTED for the first target, so only what the game remembers
  // keeps the reward from being shown again.
  SeasonalShowState::EnterToState("cabbo", "s");
  Game.Run(5);
  EXPECT_EQ(Menus.State(), "seasonal_idle");
}

TEST_F(SeasonalScreensTest, ARewardThatComesWhileAHintIsOpenWaitsUntilThatHasSlidAway) {
  // The counters aren't answered here, so the claim doesn't come at once and a hint can be opened
  // before it.
  OpenSeason({Target(1, "REWARD_COLLECTED"), Target(2, "IN_PROGRESS")});
  SeasonalToRewardHintState::EnterToState("cabbo", "s");
  Game.Run(5);
  EXPECT_EQ(Menus.State(), "seasonal_to_reward_hint");
  core::graph::StateMachine::ChangeState("seasonal_idle");
  // The state is seasonal_idle again, but the hint is still sliding away. The claim has to wait
  // for that and not just for the state; a second later it has its turn.
  Game.Run(0.1f);
  EXPECT_EQ(Menus.State(), "seasonal_idle");
  Game.Run(1);
  EXPECT_EQ(Menus.State(), "seasonal_to_claim_reward");
}

TEST_F(SeasonalScreensTest, AnItemThatATargetHasBroughtComesToTheMap) {
  Servers->Answer("user/resources", R"({"userId": "7", "resourcesAmount": 500})");
  std::vector<Json> targets;
  for (int id = 1; id <= 5; ++id) targets.push_back(Target(id, "REWARD_COLLECTED"));
  targets.push_back(Target(6, "IN_PROGRESS"));
  int refreshes = 0;
  // Counts the requests to load the products anew, by which a won item gets to the map.
  AddTo(Game, The<MessageBroker>().Receive<ProductsRefreshRequestMessage>().Subscribe([&] { ++refreshes; }));
  OpenSeason(std::move(targets), "springevent");
  Game.Run(5);
  // Five targets are collected, yet the products are asked for once and not for each of them.
  EXPECT_EQ(refreshes, 1);
  // Nobody loads pictures here.
  Game.TakeErrors();
}

TEST_F(SeasonalScreensTest, ThePopupLooksAgainWhenThePlayerIsBackThoughTheirCountersAreUnknown) {
  OpenSeason({Target(1, "REWARD_COLLECTED"), Target(2, "IN_PROGRESS")});
  EXPECT_EQ(Menus.State(), "seasonal_idle");
  int asked = Servers->Count("s/landing");
  The<Application>().SetFocused(false);
  Game.Run(0.1f);
  // Going away asks for nothing; only the return does, and exactly once.
  EXPECT_EQ(Servers->Count("s/landing"), asked);
  The<Application>().SetFocused(true);
  Game.Run(0.1f);
  EXPECT_EQ(Servers->Count("s/landing"), asked + 1);
}

TEST_F(SeasonalScreensTest, AWebGameOpensWhenItsTimeHasCome) {
  host::TestBridge host;
  auto game = [](auto name, int64_t opens) {
    return Json{{"gameName", name}, {"urlToOpen", fmt::format("https://games.test/{}", name)}, {"openUnixDate", opens}};
  };
  // One game opens in two hours, the other has been open for a second. Both elements are objects,
  // so the braces make a list of them.
  Servers->Answer("gamesList02.json", ToText(Json{game("Running", Now() + 7200), game("ARCHERING", Now() - 1)}));
  OpenSeason({Target(1, "IN_PROGRESS")}, "olympics");
  auto popup = TheSeasonalScreen<BaseSeasonalPopupUI>("olympics", "s");
  auto tap = [&](std::string_view cell) {
    Menus.Tap(*core::FindChildInHierarchy(popup->GetTransform(), cell));
    std::vector<std::string> opened;
    // Gathers what was sent since the beginning of the test, not only by this tap.
    for (auto& message : host.Sent(host::GameTypes::OPEN_GLINTRA_SDK_WEB_VIEW)) opened.push_back(message["deeplink"]);
    return opened;
  };
  auto runner = core::FindChildInHierarchy(popup->GetTransform(), "Runner");
  EXPECT_TRUE(core::FindChildInHierarchy(*runner, "Locked")->Owner().IsActive());
  // The third isn't on the list.
  for (auto closed : {"Runner", "Rowing"}) EXPECT_THAT(tap(closed), testing::IsEmpty());
  EXPECT_THAT(tap("Archer"), testing::ElementsAre(testing::HasSubstr("url=https://games.test/ARCHERING")));

  // One second past the 7200 after which the game opens. The change of focus then makes the popup
  // look again.
  Game.Run(7201);
  The<Application>().SetFocused(false);
  The<Application>().SetFocused(true);
  Game.Run(0.1f);
  // The message of the archer still counts, so two means that the runner has added one.
  EXPECT_EQ(tap("Runner").size(), 2u);
}

TEST_F(SeasonalScreensTest, ASeasonThatOpensWhileAnotherIsUpdatedHasItsTurn) {
  // Both are of the same game and share a template, and so the same popup.
  Announce({Season("a", -1, 5), Season("b", -1, 5)});
  AddTo(Game, New<SeasonsOnMenu>({Seasons, UserId, New<Command<>>()}));
  Servers->Stall("a/landing");
  SeasonalShowState::EnterToState("cabbo", "a");
  Menus.Settle();
  // Held on to now, while the stalled request for "a" is the last one; later ones would take its
  // place.
  auto late = Servers->Requests.back();
  Menus.Tap(*TheSeasonalScreen<BaseSeasonalPopupUI>("cabbo", "a")->GetTransform().Find(Cross));
  Menus.Settle();
  int asked = Servers->Count("b/landing");
  SeasonalShowState::EnterToState("cabbo", "b");
  Menus.Settle();
  // The answer for "a" comes only when the popup shows "b" already.
  late->Answer({.Body = ToText(Landing("cabbo", 1, {Target(1, "IN_PROGRESS")}))});
  Game.Run(0.5f);
  // Exactly one request since "b" was opened: the late answer neither swallows it nor doubles it.
  EXPECT_EQ(Servers->Count("b/landing"), asked + 1);
}

}  // namespace legacy
