/*
 * Checks level, experience and coins in the older town against prepared backend answers. The tests
 * set properties or hand data to a parser, let frames pass where an answer has to arrive, and
 * compare what the properties then hold.
 */
#include "engine/streams/MessageBroker.h"
#include "game/analytics/older/TechAnalyticMetricData.h"
#include "game/api/errors/ErrorHandler.h"
#include "game/api/player/Coins.h"
#include "game/api/player/ResourcesParser.h"
#include "game/api/player/UserProgress.h"
#include "game/api/player/UserProgressEntity.h"
#include "game/api/screens/MainScreenParser.h"
#include "game/api/test/ApiFixture.h"

namespace api {

namespace {

// Adds a UserProgress that belongs to the game, so that the tests drive it directly.
struct OlderPlayerTest : ApiFixture {
  void SetExperience(int current, int target) {
    Progress->CurrentExp->Set(current);
    Progress->TargetExp->Set(target);
  }

  Ref<UserProgress> Progress = AddTo(Game, New<UserProgress>());
};

}  // namespace

TEST_F(OlderPlayerTest, ProgressStaysBetweenNothingAndAll) {
  // 25 of 100 is a quarter. A target of 0 gives 0 with no experience and 1 with some, so nothing
  // is divided by zero, and -5 and 300 of 100 are held at 0 and 1.
  struct {
    int Current, Target;
    float Progress;
  } cases[] = {{25, 100, 0.25f}, {0, 0, 0}, {10, 0, 1}, {-5, 100, 0}, {300, 100, 1}};
  for (auto& [current, target, progress] : cases) {
    SetExperience(current, target);
    EXPECT_EQ(Progress->Progress->Value(), progress) << current << " of " << target;
  }
}

TEST_F(OlderPlayerTest, ALevelUpIsShownAtOnceAndThenAskedFor) {
  // Reaching the target exactly is not enough: at 100 of 100 no request goes out, at 101 one does.
  SetExperience(100, 100);
  Progress->UpdateProgress->Execute();
  EXPECT_EQ(Servers->Count(), 0);

  std::string metric;
  AddTo(Game, The<MessageBroker>().Receive<analytics::TechAnalyticMetricData>().Subscribe(
                  [&](auto& data) { metric = data.Key + " " + data.Val; }));
  Servers->Answer("v2/level-up/info", R"({"currentLevel": 4, "progress": {"counter": {"current": 1, "target": 200}}})");
  SetExperience(101, 100);
  Progress->UpdateProgress->Execute();
  // No frame has passed yet, so this 1 is the local guess; the backend's 4 replaces it after the
  // frame below.
  EXPECT_EQ(Progress->Level->Value(), 1);
  EXPECT_TRUE(Progress->LevelUpNotification->Value());
  Game.Frame();
  EXPECT_EQ(Progress->Level->Value(), 4);
  EXPECT_EQ(Progress->TargetExp->Value(), 200);
  EXPECT_EQ(metric, "userlevel 4");

  // Without a counter the level is still taken over, and the target falls to 0. The empty answer
  // after it changes nothing, so the level stays 5.
  Servers->Answer("v2/level-up/info", R"({"currentLevel": 5, "progress": {}})");
  Await(Game, Progress->Update());
  EXPECT_EQ(Progress->TargetExp->Value(), 0);
  Servers->Answer("v2/level-up/info", "{}");
  Await(Game, Progress->Update());
  EXPECT_EQ(Game.TakeErrors().size(), 2);
  EXPECT_EQ(Progress->Level->Value(), 5);
}

TEST_F(OlderPlayerTest, ALevelThatTheBackendDoesntKnowLeavesNothingToClaim) {
  Progress->Set({.Level = 2});
  // The backend still answers level 2, so the 3 shown at first is taken back. The notification
  // returns to what it was before: a reward left over from earlier has to survive, and none may
  // appear from the mistaken level-up.
  for (bool hasReward : {false, true}) {
    Progress->LevelUpNotification->Set(hasReward);
    Servers->Answer("v2/level-up/info",
                    R"({"currentLevel": 2, "progress": {"counter": {"current": 90, "target": 100}}})");
    SetExperience(101, 100);
    Progress->UpdateProgress->Execute();
    EXPECT_EQ(Progress->Level->Value(), 3);
    Game.Frame();
    EXPECT_EQ(Progress->Level->Value(), 2);
    EXPECT_EQ(Progress->LevelUpNotification->Value(), hasReward);
  }
}

TEST_F(OlderPlayerTest, OnlyTheFirstScreenAndClaimsTellOfUnclaimedRewards) {
  auto claimed = New<Command<>>();
  auto entity = AddTo(Game, New<UserProgressEntity>({Progress, claimed}));
  // The first screen, with 2 unclaimed, raises the notification. The second says 0 and must not
  // clear it; only the claim below does.
  for (int unclaimed : {2, 0}) {
    MainScreenData screen;
    screen.UnclaimedLevelsRewards = unclaimed;
    The<ApiData>().Get<MainScreenParser>()->SetData(screen, false);
    EXPECT_TRUE(Progress->LevelUpNotification->Value());
  }
  claimed->Execute();
  EXPECT_FALSE(Progress->LevelUpNotification->Value());
}

TEST_F(OlderPlayerTest, TheLevelIsAskedForInSilenceUntilItIsKnown) {
  int errors = 0;
  AddTo(Game, The<ErrorHandler>().ErrorReceived().Subscribe([&] { ++errors; }));
  // With this failing answer the level stays unknown, and the attempts must not reach those who
  // listen for errors.
  Servers->Answer("v2/level-up/info", "", 500);
  AddTo(Game, New<UserProgressEntity>({Progress, New<Command<>>()}));
  Game.Run(20);
  EXPECT_EQ(errors, 0);
  Servers->Answer("v2/level-up/info", R"({"currentLevel": 4, "progress": {}})");
  Game.Run(20);
  EXPECT_EQ(Progress->Level->Value(), 4);
  // Once the level is known the asking has to stop, so the count of requests stays the same over
  // another run.
  int asked = Servers->Count();
  Game.Run(20);
  EXPECT_EQ(Servers->Count(), asked);
}

TEST_F(OlderPlayerTest, CoinsAndTheirParserFollowEachOther) {
  auto coins = AddTo(Game, New<Coins>());
  auto entity = AddTo(Game, New<CoinsEntity>(coins));
  auto parser = The<ApiData>().Get<ResourcesParser>();
  MainScreenData screen;
  // The parser has no answer yet, so the screen's amount is taken for the coins.
  screen.Resources = 480;
  The<ApiData>().Get<MainScreenParser>()->SetData(screen, false);
  EXPECT_EQ(coins->Count->Value(), 480) << "Or whoever picks a star before the parser has its answer had only that";
  parser->SetData({.ResourcesAmount = 500}, true);
  EXPECT_EQ(coins->Count->Value(), 500);
  // Now the other way round: a change of the coins is written into the parser's data.
  coins->Set({600});
  EXPECT_EQ(parser->GetLoadedData()->ResourcesAmount, 600);
}

}  // namespace api
