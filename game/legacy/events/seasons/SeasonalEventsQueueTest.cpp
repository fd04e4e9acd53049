/*
 * Plays the queue against a small graph of menus and checks which states it enters, and in what
 * order. Announce sets the seasons, EnterTown builds a new track and queue for a player, and
 * HearNews closes what is shown until the town is idle again. The stored preferences and the
 * seasons controller outlive a town, so entering twice shows what is remembered. Time is moved by
 * hand to let seasons begin and end.
 */
#include "game/legacy/events/seasons/SeasonalEventsQueue.h"

#include "engine/files/Preferences.h"
#include "game/api/player/ResourcesParser.h"
#include "game/legacy/rewards/claim/RewardScreenStatics.h"
#include "game/legacy/seasons/UnseenRewards.h"
#include "game/legacy/seasons/screens/SeasonalStates.h"
#include "game/legacy/seasons/test/SeasonsFixture.h"
#include "game/ui/zorvik/screens/test/TestMenus.h"

namespace legacy {

using core::graph::StateMachine;
using testing::ElementsAre;

namespace {

constexpr auto Begins = "to_seasonal_open_event", IsWon = "to_seasonal_close_event",
               IsOver = "to_seasonal_elapsed_event", IsReached = "to_seasonal_reach_target_event",
               LastReward = "main_to_capsule_claim", Popup = "seasonal_show";

struct SeasonalEventsQueueTest : SeasonsFixture {
  SeasonalEventsQueueTest() {
    IsEnabled->Set(true);
    Servers->Answer("user/action-points", R"({"userId": "7", "currentAmount": 5, "capacity": 9, "isInfinite": false,
        "restorationPeriod": "PT1M", "nextPointRestoredInSec": 50, "infiniteInSec": 0})");
    SetCoins(0);
    for (auto state : {Begins, IsWon, IsOver, IsReached, LastReward, Popup}) Menus.AddState<core::graph::State>(state);
    // Only what they are to show matters here.
    Menus.AddState<MainToSeasonalOpenEventState>("elsewhere");
    Menus.AddState<MainToSeasonalCloseEventState>("elsewhere");
    Menus.AddState<MainToSeasonalElapsedEventState>("elsewhere");
    Menus.AddState<MainToSeasonalReachTargetEventState>("elsewhere");
    Menus.AddState<SeasonalShowState>("elsewhere");
    // Mirrors the menus into the property that the queue listens to. Showing news makes the town
    // busy, and closing it lets the next event ask again.
    AddTo(Game, The<World>().Find<StateMachine>()->OnStateChanged().Subscribe(
                    [this](auto&, auto& to) { IsIdle->Set(to == "main_screen_idle"); }));
  }

  void SetCoins(int coins) { Servers->Answer("user/resources", ToText({{"userId", "7"}, {"resourcesAmount", coins}})); }

  using News = std::vector<std::string>;

  News EnterTown(std::string userId = "ann") {
    // Ends the previous town together with its queue and track before the new ones are made.
    Town.emplace();
    auto track = AddTo(*Town, New<GameEventsTrack>());
    AddTo(*Town, New<SeasonalEventsQueue>(
                     {.Seasons = Seasons, .Track = track, .IsMainScreenIdle = IsIdle, .UserId = std::move(userId)}));
    // The track starts after the queue has added its events, so that priority decides among them
    // and not the order of adding.
    track->Run();
    return HearNews();
  }
  // Closes each, until there is nothing more.
  News HearNews() {
    News told;
    Game.Run(0.1f);
    // Going back to idle may bring up the next news at once, so the loop ends only when a while
    // has passed with none.
    while (Menus.State() != "main_screen_idle") {
      told.push_back(Menus.State());
      StateMachine::ChangeState("main_screen_idle");
      Game.Run(0.1f);
    }
    return told;
  }

  ui::zorvik::TestMenus Menus{
      Game,
      "main_screen_idle - to_seasonal_open_event, main_screen_idle - to_seasonal_close_event, main_screen_idle - "
      "to_seasonal_elapsed_event, main_screen_idle - to_seasonal_reach_target_event, main_screen_idle - seasonal_show, "
      "main_screen_idle - main_to_capsule_claim, main_screen_idle - elsewhere"};
  Ref<Property<bool>> IsIdle = New<Property<bool>>(true);
  // Declared last and so destroyed first, while the menus and the idle property still exist.
  std::optional<Lifetime> Town;
};

}  // namespace

TEST_F(SeasonalEventsQueueTest, EachPlayerIsToldOnceThatASeasonBegins) {
  Announce({Season("a", -1, 5), Season("b", 1, 9)});
  EXPECT_THAT(EnterTown(), ElementsAre(Begins));
  EXPECT_EQ(The<World>().Find<MainToSeasonalOpenEventState>()->SeasonalBusinessId(), "a");
  EXPECT_TRUE(Seasons->SeasonalCtxColl()->At(1).IsGameOpenEventCompleted->Value());
  EXPECT_THAT(EnterTown(), ElementsAre());
  EXPECT_THAT(EnterTown("ben"), ElementsAre(Begins));
  // Season b begins an hour after the start, so two hours later it runs and its opening is due.
  Game.Frame(2 * 3600);
  EXPECT_THAT(HearNews(), ElementsAre(Begins)) << "The other one";

  // Whatever is stored.
  for (auto record : {"[]", R"({"TovnikSeasonalOpenEventState|a": "Running"})"}) {
    // The first record is no map at all, and the key in the second lacks the game and the end.
    // Neither counts as told, so both running seasons are opened.
    The<Preferences>().Set("TovnikSeasonalEventPrefs|cid", record);
    EXPECT_THAT(EnterTown("cid"), ElementsAre(Begins, Begins)) << record;
  }
}

TEST_F(SeasonalEventsQueueTest, AGameLeadsBackToItsSeasonAndTheLastTargetToTheEnd) {
  auto& actions = *Seasons->MiniGamesActions;
  Announce({Season("a", -1, 5)});
  EnterTown();
  actions.QuitGame->Execute("a");
  EXPECT_THAT(EnterTown(), ElementsAre(Popup));
  EXPECT_THAT(EnterTown(), ElementsAre());
  actions.QuitGame->Execute("a");
  // Entering another state makes the town busy, which drops the id of the game that was left. Only
  // that state itself is heard, and no popup follows.
  StateMachine::ChangeState(Begins);
  EXPECT_THAT(HearNews(), ElementsAre(Begins)) << "Something else came first, and the player has gone on since";

  actions.EventPassed->Execute({"a", {.Resources = 70}});
  actions.QuitGame->Execute("a");
  // Telling the last reward moves the stage from Passed to Won, which makes the congratulation
  // due. The popup stays away although the game was left, since it needs the stage Begun.
  EXPECT_THAT(EnterTown(), ElementsAre(LastReward, IsWon));
  EXPECT_THAT(EnterTown(), ElementsAre());
  Announce({});
  EXPECT_THAT(HearNews(), ElementsAre()) << "Nothing was missed";
}

TEST_F(SeasonalEventsQueueTest, TheLastRewardIsCountedFromWhatThePlayerHadBefore) {
  SetCoins(100);
  Await(Game, The<api::ApiData>().Get<api::ResourcesParser>()->RequestAnew());
  Announce({Season("a", -1, 5)});
  EnterTown();

  // The game knows of 100 coins while the backend already says 170. Without the reward of 70 that
  // makes 100, whereas taking it off the old amount would give 30.
  SetCoins(170);
  Seasons->MiniGamesActions->EventPassed->Execute({"a", {.Resources = 70}});
  Game.Run(0.1f);
  EXPECT_EQ(Menus.State(), LastReward);
  EXPECT_EQ(The<RewardScreenStatics>().LockedCoins, 100);
}

TEST_F(SeasonalEventsQueueTest, TheNextPlayerHasWonNothingYet) {
  Announce({Season("a", -1, 5)});
  EnterTown();
  Seasons->MiniGamesActions->EventPassed->Execute({"a", {.Resources = 70}});
  Seasons->MiniGamesActions->QuitGame->Execute("a");
  Town.reset();
  UserId->Set("");
  UserId->Set("ben");
  Announce({Season("a", -1, 5)});
  // If the ids of the first player's game were still there, the opening would be followed by the
  // last reward.
  EXPECT_THAT(EnterTown("ben"), ElementsAre(Begins));
}

TEST_F(SeasonalEventsQueueTest, WhoeverHasBegunASeasonIsToldOnceThatItIsOver) {
  Announce({Season("a", -1, 5), Season("b", -1, 9)});
  EnterTown();
  // After six hours a, which had five left, is over, and b still has three.
  Game.Frame(6 * 3600);
  EXPECT_THAT(HearNews(), ElementsAre(IsOver)) << "while the player looks on";
  // This is the same b seen six hours later: it began seven hours ago and ends in three.
  Announce({Season("b", -7, 3)});
  EXPECT_THAT(HearNews(), ElementsAre());

  // While the player is away.
  Town.reset();
  Announce({});
  EXPECT_THAT(EnterTown(), ElementsAre());
  // The first update finds the opening of b without an end and tells it. By the second the end is
  // recorded.
  for (auto& news : {News{IsOver}, News{}}) {
    Update->Execute();
    EXPECT_EQ(HearNews(), news);
  }
  // The season itself is gone from the list, so the game's name can only come from the stored key.
  EXPECT_EQ(The<World>().Find<MainToSeasonalElapsedEventState>()->GameBusinessId(), "cabbo");

  // Who comes back after weeks has forgotten it, too.
  Town.reset();
  Announce({Season("a", -1, 5)});
  EXPECT_THAT(EnterTown("ben"), ElementsAre(Begins));
  // The season ends after five hours, so by now it has been over for 15 days and one hour, just
  // longer than the record remembers.
  Game.Frame((15 * 24 + 6) * 3600);
  Town.reset();
  Announce({});
  EnterTown("ben");
  Update->Execute();
  EXPECT_THAT(HearNews(), ElementsAre());
  EXPECT_EQ(The<Preferences>().Text("TovnikSeasonalEventPrefs|ben"), "{}");
}

TEST_F(SeasonalEventsQueueTest, OneThatComesAgainIsOverFirst) {
  Announce({Season("a", -1, 5, "trader", false)});
  EnterTown();
  Town.reset();
  Announce({});
  EnterTown();
  Announce({Season("b", -1, 5, "trader", false)});
  // Both are due at the same time, and the end goes first because its priority is the lower
  // number, 2 against 3.
  EXPECT_THAT(HearNews(), ElementsAre(IsOver, Begins));
}

TEST_F(SeasonalEventsQueueTest, ATargetThatTheBackendCountsIsTold) {
  auto reach = [this](const char* first, const char* second) {
    AnswerLanding("a", Landing("blackfriday", 1, {Target(1, first), Target(2, second)}));
    Announce({Season("a", -1, 5, "blackfriday")});
  };
  reach("IN_PROGRESS", "UNAVAILABLE");
  EXPECT_THAT(EnterTown(), ElementsAre(Begins));
  reach("REWARD_COLLECTED", "IN_PROGRESS");
  EXPECT_THAT(EnterTown(), ElementsAre(IsReached));
  EXPECT_THAT(EnterTown(), ElementsAre());

  // The season comes again next year. The popup has shown the first target of this one.
  UnseenRewards(*First().EventState, "ann").Forget();
  Announce({});
  reach("IN_PROGRESS", "UNAVAILABLE");
  EnterTown();
  reach("REWARD_COLLECTED", "IN_PROGRESS");
  EXPECT_TRUE(UnseenRewards(*First().EventState, "ann").HasAny());
}

TEST_F(SeasonalEventsQueueTest, ASeasonWithoutTargetsMayTellThatAllIsWon) {
  Announce({Season("a", -1, 5, "cabbo", false)});
  EXPECT_THAT(EnterTown(), ElementsAre(Begins));
  // Stands in for the game of such a season, which sets the property itself. The queue records it
  // and goes straight to the congratulation, with no reward screen.
  First().IsGamePassedEventCompleted->Set(true);
  EXPECT_THAT(HearNews(), ElementsAre(IsWon));
  EXPECT_THAT(EnterTown(), ElementsAre());
  Announce({});
  Update->Execute();
  EXPECT_THAT(HearNews(), ElementsAre()) << "Nothing was missed";
}

}  // namespace legacy
