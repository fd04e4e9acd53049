/*
 * Tests how games are played for a season: which one starts, how wins become points for a target,
 * and how its reward survives lost answers, outages and a new town. The fixture announces a
 * season, starts its game through RunGame, and reports wins through the mediator as a game would.
 * StartGame notes the id and claims success, so no game is loaded. Most tests then change what the
 * backend says to "/finish", and look at the current target's progress, the rewards told in
 * Passed, or whether Quit still waits.
 */
#include "game/legacy/games/SeasonalGames.h"

#include "game/api/errors/ErrorHandler.h"
#include "game/config/game/GameConfig.h"
#include "game/legacy/menus/test/TestWaitSign.h"
#include "game/legacy/seasons/test/SeasonsFixture.h"
#include "game/minigames/frame/levels/Scores.h"
#include "game/minigames/frame/mediator/MiniGameTovnikMediator.h"
#include "game/ui/zorvik/screens/base/ZorvikScreen.h"
#include "game/ui/zorvik/screens/test/TestMenus.h"

namespace legacy {

using testing::ElementsAre;
using ui::zorvik::ZorvikScreen;

namespace {

struct SeasonalGamesTest : SeasonsFixture {
  SeasonalGamesTest() {
    IsEnabled->Set(true);
    Servers->Answer("mini-game/success", "{}");
    Servers->Answer("mini-game/fail", "{}");
    // Three points against a cost of 1 below, so the question of energy lets these games start.
    Servers->Answer("user/action-points", R"({"userId": "1", "currentAmount": 3, "capacity": 9,
        "restorationPeriod": "PT1M", "nextPointRestoredInSec": 50, "isInfinite": false, "infiniteInSec": 0})");
    for (auto game : {"cabbo", "stack"}) {
      Servers->Answer(fmt::format("mini-game/{}/status", game),
                      fmt::format(R"({{"metaBusinessId": "{}", "currentLevel": 4, "actionPointsValue": 1,
                          "status": "UNLOCKED", "multiplier": 1}})",
                                  game));
    }
    // Notes the season and its coins, as in "a 999", when the season's last reward is told.
    AddTo(Game, Seasons->MiniGamesActions->EventPassed->Subscribe([this](auto& passed) {
      Passed.push_back(fmt::format("{} {}", passed.EventId, passed.Reward.Resources));
    }));
  }

  // For targets of 50 points.
  void Play(const std::string& landing,
            std::vector<Json> targets = {Target(1, "IN_PROGRESS"), Target(2, "UNAVAILABLE")}) {
    AnswerLanding("a", Landing(landing, 1, std::move(targets)));
    Announce({Season("a", -1, 5, landing)});
    // The game starts after the answers about energy and the card, hence the short run that
    // follows.
    Seasons->MiniGamesActions->RunGame->Execute("a");
    Game.Run(0.1f);
  }
  // As for whoever comes back from a game.
  void OpenNextTown() {
    // Forget drops the season being played and the finish that is waited for. The config is then
    // replaced by a new one that keeps just the environment, and the seasons are updated, as when
    // a town is opened.
    Games->Forget();
    auto next = New<config::GameConfig>();
    next->EnvironmentConfig = config::GameConfig::Instance()->EnvironmentConfig;
    config::GameConfig::SetInstance(next);
    Update->Execute();
    Game.Run(1);
  }
  // Waits until the win is saved, which doesn't include the answer about a reached target.
  void Win() { Await(Game, The<minigames::frame::MiniGameTovnikMediator>().SavePassedLevel("cabbo", 4)); }
  // `next` is put into the JSON as it stands, so it either begins with a comma or is empty, which
  // means that no target follows.
  void AnswerFinish(const char* next, int status = 200) {
    Servers->Answer("/finish", fmt::format(R"({{"statuses": {{"currentLevelStatus": "REWARD_COLLECTED"{}}}}})", next),
                    status);
  }
  // Reads as target, points and level index: "1: 10 after 1" is target 1 with 10 points and one
  // level behind it. There has to be a current target.
  std::string Progress() const {
    auto& season = *First().EventState;
    auto target = CurrentTarget(season);
    return fmt::format("{}: {} after {}", target->Id(), target->ProgressCurrent(), target->CurrentGameLevelIndex());
  }

  std::vector<std::string> Started, Passed;
  Ref<SeasonalGames> Games = AddTo(Game, New<SeasonalGames>({.Seasons = Seasons, .StartGame = [this](auto& game) {
                                                               Started.push_back(game);
                                                               return true;
                                                             }}));
};

}  // namespace

// A win brings 10 points, so the first target needs five. The first win gives 10 and the next
// three make it 40, while the level index stops at 2, the last. The fifth reaches 50, but the 500
// keeps the target open until a later attempt gets its answer. Passed stays empty then, as a
// second target follows.
TEST_F(SeasonalGamesTest, WinsCountForTheSeasonUntilAllIsWon) {
  Play("cabbo");
  EXPECT_THAT(Started, ElementsAre("cabbo"));
  Win();
  EXPECT_EQ(Progress(), "1: 10 after 1");
  The<minigames::frame::MiniGameTovnikMediator>().SendLevelFailed();
  Game.Run(0.1f);
  EXPECT_EQ(Progress(), "1: 10 after 1");

  // The last level comes again and again.
  for (int i = 0; i < 3; ++i) Win();
  EXPECT_EQ(Progress(), "1: 40 after 2");
  AnswerFinish("", 500);
  Win();
  Game.Run(0.1f);
  EXPECT_EQ(Progress(), "1: 50 after 2") << "It isn't finished, and not lost";
  AnswerFinish(R"(, "nextLevelStatus": "IN_PROGRESS")");
  Game.Run(2);
  EXPECT_EQ(Progress(), "2: 0 after 0");
  EXPECT_THAT(Passed, ElementsAre());

  AnswerFinish("");
  for (int i = 0; i < 5; ++i) Win();
  Await(Game, Games->Quit());
  EXPECT_THAT(Passed, ElementsAre("a 999"));
  EXPECT_EQ(Seasons->LastGameQuitedEventId, "a");

  // What is played for its own sake counts for no season.
  Win();
  Await(Game, Games->Quit());
  // The first Quit has let go of the season, so the second has no id to report.
  EXPECT_EQ(Seasons->LastGameQuitedEventId, std::nullopt);
}

TEST_F(SeasonalGamesTest, TheLastRewardIsToldAlsoWhenItsFirstAnswerGotLost) {
  Play("cabbo", {Target(1, "IN_PROGRESS")});
  // The first request changes the answer for those after it and then breaks off. One lost answer
  // isn't enough for Quit to give up, so it waits for the repeated request, and the player sees no
  // error.
  Servers->On("/finish", [this](HttpLine& line) {
    AnswerFinish("");
    line.Fail("cut");
  });
  int errors = 0;
  AddTo(Game, The<api::ErrorHandler>().ErrorReceived().Subscribe([&](api::ErrorType, bool) { ++errors; }));
  for (int i = 0; i < 5; ++i) Win();
  Await(Game, Games->Quit());
  EXPECT_THAT(Passed, ElementsAre("a 999"));
  EXPECT_EQ(errors, 0);
}

TEST_F(SeasonalGamesTest, TheLastRewardIsToldOnceAlsoInTheNextTown) {
  Play("cabbo", {Target(1, "IN_PROGRESS")});
  Servers->Stall("/finish");
  for (int i = 0; i < 5; ++i) Win();
  // It was paid, but the answer got lost.
  AnswerLanding("a", Landing("cabbo", 1, {Target(1, "REWARD_COLLECTED")}));
  AnswerFinish("");
  // The first new town finds the target paid and tells of the reward. The second must not tell of
  // it again.
  for (int town = 0; town < 2; ++town) OpenNextTown();
  EXPECT_THAT(Passed, ElementsAre("a 999"));
}

TEST_F(SeasonalGamesTest, WhoLeavesWaitsForASlowAnswerButNotForServersThatAreAway) {
  Play("cabbo");
  Ref<HttpLine> late;
  Servers->On("/finish", [&](HttpLine& line) { late = &line; });
  for (int i = 0; i < 5; ++i) Win();
  auto leaving = Games->Quit();
  // Twelve seconds are still within the 15 that Quit waits, and no answer has been lost so far.
  Game.Run(12);
  EXPECT_FALSE(leaving.IsDone());
  // Later requests are to fail, while the held one still gets its success, which ends the wait and
  // opens the second target.
  AnswerFinish("", 503);
  late->Answer(
      {.Body = R"({"statuses": {"currentLevelStatus": "REWARD_COLLECTED", "nextLevelStatus": "IN_PROGRESS"}})"});
  Await(Game, leaving);
  EXPECT_EQ(Progress(), "2: 0 after 0");

  Seasons->MiniGamesActions->RunGame->Execute("a");
  Game.Run(0.1f);
  for (int i = 0; i < 5; ++i) Win();
  // In these two seconds more than one answer in a row is lost, so Quit takes the servers for gone
  // and ends without its full patience.
  Game.Run(2);
  leaving = Games->Quit();
  Game.Run(1);
  EXPECT_TRUE(leaving.IsDone());
}

TEST_F(SeasonalGamesTest, WhatAnOutageHasHeldBackIsPaidInTheNextTown) {
  Play("cabbo");
  AnswerFinish("", 503);
  for (int i = 0; i < 5; ++i) Win();
  Game.Run(16);
  Await(Game, Games->Quit());
  AnswerFinish("");
  int before = Servers->Count("/finish");
  OpenNextTown();
  // The unpaid target is asked for once on opening the town. That request belongs to the seasons
  // and not to the game being left, so Quit doesn't wait for it.
  EXPECT_EQ(Servers->Count("/finish"), before + 1);
  auto leaving = Games->Quit();
  Game.Run(1);
  EXPECT_TRUE(leaving.IsDone()) << "Who leaves the next game doesn't wait for the one before";
}

TEST_F(SeasonalGamesTest, TheLastRewardIsToldAlsoWhenTheTokenHasRunOut) {
  Play("cabbo", {Target(1, "IN_PROGRESS")});
  // The first request is cut and those after it are refused with 401, so this town doesn't learn
  // of the payment. The next one sees the collected target and still has to tell of it.
  Servers->On("/finish", [this](HttpLine& line) {
    AnswerFinish("", 401);
    line.Fail("cut");
  });
  for (int i = 0; i < 5; ++i) Win();
  Game.Run(2);
  AnswerLanding("a", Landing("cabbo", 1, {Target(1, "REWARD_COLLECTED")}));
  AnswerFinish("");
  OpenNextTown();
  EXPECT_THAT(Passed, ElementsAre("a 999"));
}

TEST_F(SeasonalGamesTest, ALastRewardThatIsRefusedIsAskedForOnceMoreOnly) {
  Play("cabbo", {Target(1, "IN_PROGRESS")});
  Servers->Stall("/finish");
  for (int i = 0; i < 5; ++i) Win();
  AnswerLanding("a", Landing("cabbo", 1, {Target(1, "REWARD_COLLECTED")}));
  Servers->Answer("/finish", R"({"errorCode": "paid-already"})", 400);
  int before = Servers->Count("/finish");
  // The first of the three towns asks again and is refused. The others take the target as rewarded
  // and send nothing, or a refusal would be repeated in each new town.
  for (int town = 0; town < 3; ++town) OpenNextTown();
  EXPECT_EQ(Servers->Count("/finish"), before + 1);
  EXPECT_TRUE(First().EventState->AllTargetsRewarded());
}

TEST_F(SeasonalGamesTest, WhoHasWaitedForTheNextTargetPlaysForThatOne) {
  AnswerLanding("a", Landing("cabbo", 1, {Target(1, "REWARD_COLLECTED"), Target(2, "UNAVAILABLE")}));
  Announce({Season("a", -1, 5)});
  auto winAndLeave = [this] {
    Seasons->MiniGamesActions->RunGame->Execute("a");
    Game.Run(0.1f);
    // The season's data fails from here on, so a win that has to ask whether the next target has
    // opened gets no answer.
    AnswerLanding("a", {}, 503);
    Win();
    auto leaving = Games->Quit();
    Game.Run(5);
    return leaving.IsDone();
  };
  EXPECT_TRUE(winAndLeave()) << "It can't have opened yet";
  // The clock passes the opening of target 2, so now a win asks for fresh data first. Quit waits
  // for that, as failures of this request don't count among the lost answers. When the data comes,
  // the 10 points go to target 2.
  The<Calendar>().Jump(std::chrono::hours(1));
  EXPECT_FALSE(winAndLeave());
  AnswerLanding("a", Landing("cabbo", 2, {Target(1, "REWARD_COLLECTED"), Target(2, "IN_PROGRESS")}));
  Game.Run(5);
  EXPECT_EQ(Progress(), "2: 10 after 1");
}

// The game may be killed, or left, before the backend has heard of it.
TEST_F(SeasonalGamesTest, AWinCountsAtOnce) {
  Play("cabbo");
  Servers->Stall("mini-game/success");
  The<minigames::frame::MiniGameTovnikMediator>().SavePassedLevel("cabbo", 4);
  // Read straight after the call, without a frame in between, while the request about the win is
  // still open.
  EXPECT_EQ(Progress(), "1: 10 after 1");
}

// The landing "cakes" leads to stack, where the game's own score of 23 counts in place of the
// level's 10 points. The id that Win reports doesn't matter, as the season decides.
TEST_F(SeasonalGamesTest, ATowerBringsItsPoints) {
  Play("cakes");
  EXPECT_THAT(Started, ElementsAre("stack"));
  minigames::frame::AddScore(23);
  Win();
  EXPECT_EQ(Progress(), "1: 23 after 1");
}

// Run turns back for three reasons: the landing "newyear" has no game, "unknown" isn't among the
// seasons, and "b" hasn't begun.
TEST_F(SeasonalGamesTest, OnlyARunningSeasonWithAGameHasOne) {
  Play("newyear");
  Seasons->MiniGamesActions->RunGame->Execute("unknown");
  Announce({Season("b", 1, 5)});
  Seasons->MiniGamesActions->RunGame->Execute("b");
  Game.Run(0.1f);
  EXPECT_THAT(Started, ElementsAre());
}

TEST_F(SeasonalGamesTest, ALateAnswerPullsNobodyOutOfAnotherMenuNorLocksThisOne) {
  ui::zorvik::TestMenus menus(Game, "seasonal_idle - main_screen_idle - seasonal_idle");
  auto answer = [this] {
    Servers->Requests.back()->Answer({.Status = 200, .Body = R"({"metaBusinessId": "cabbo", "currentLevel": 4,
        "actionPointsValue": 1, "status": "UNLOCKED", "multiplier": 1})"});
    Game.Run(0.1f);
  };
  TestWaitSign sign(Game);
  sign.IsTownBare->Set(false);
  Servers->Stall("mini-game/cabbo/status");
  Play("cabbo");
  EXPECT_FALSE(menus.IsLocked());
  Game.Run(1);
  EXPECT_TRUE(sign.IsSeen());
  // To the town, and to the season's sheet again.
  for (auto state : {"main_screen_idle", "seasonal_idle"}) menus.GoTo(state);
  EXPECT_FALSE(sign.IsSeen());
  answer();
  EXPECT_THAT(Started, ElementsAre());

  Seasons->MiniGamesActions->RunGame->Execute("a");
  // Locked input means that the sheet is closing. No step has been taken here, so the lock alone
  // keeps the game from starting.
  ZorvikScreen::LockInput();
  answer();
  EXPECT_THAT(Started, ElementsAre()) << "the sheet is on its way out";
  ZorvikScreen::UnlockInput();
  Seasons->MiniGamesActions->RunGame->Execute("a");
  answer();
  EXPECT_THAT(Started, ElementsAre("cabbo"));
  EXPECT_TRUE(menus.IsLocked()) << "a thumb could still pull the sheet down behind the clouds";
}

// Without a current target the wins aren't scored, but the season is still remembered, so Quit can
// report which one was left.
TEST_F(SeasonalGamesTest, OneOfASeasonWithoutACurrentTargetCanBeLeft) {
  AnswerLanding("a", Landing("cabbo", -1, {Target(1, "REWARD_COLLECTED")}));
  Announce({Season("a", -1, 5)});
  Seasons->MiniGamesActions->RunGame->Execute("a");
  Game.Run(0.1f);
  Await(Game, Games->Quit());
  EXPECT_EQ(Seasons->LastGameQuitedEventId, "a");
}

}  // namespace legacy
