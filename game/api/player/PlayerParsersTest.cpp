/*
 * Checks how four parsers turn the backend's answers into loaded data, and what they do with that
 * data as time passes or the game changes it. Each test puts an answer on the fake `Servers`, has
 * a parser request it and runs the game for a frame, since the answer has to arrive before
 * anything can be compared. `RequestData(true)` is for an answer that must be fetched anew, while
 * `RequestData(false)` leaves it to the parser whether to ask.
 */
#include "game/api/parsers/ApiData.h"
#include "game/api/player/ActionPointsParser.h"
#include "game/api/player/GlintraPointsParser.h"
#include "game/api/player/LevelUpRewardParser.h"
#include "game/api/player/MiniGameActionPoints.h"
#include "game/api/player/UserParser.h"
#include "game/api/test/ApiFixture.h"
#include "game/host/test/TestBridge.h"
#include "game/network/http/ServerTime.h"

namespace api {

namespace {

using testing::ElementsAre;

// Starts each test with a capacity of 5 and one point a minute, so a case is set by the amount and
// the seconds until the next point.
struct ActionPointsParserTest : ApiFixture {
  // `next` is in how many seconds a point returns, or null.
  void Load(int amount, std::string_view next, std::string_view infinite = "null") {
    Servers->Answer("user/action-points",
                    fmt::format(R"({{"userId": "1", "currentAmount": {}, "capacity": 5, "restorationPeriod": "PT1M",
                        "nextPointRestoredInSec": {}, "isInfinite": {}, "infiniteInSec": {}}})",
                                amount, next, infinite != "null", infinite));
    Parser->RequestData(true);
    Game.Frame();
  }
  int Amount() const { return Parser->GetLoadedData()->CurrentAmount; }

  Ref<ActionPointsParser> Parser = The<ApiData>().Get<ActionPointsParser>();
};

}  // namespace

TEST_F(ActionPointsParserTest, PointsReturnAsAtTheBackendHoweverLateSomebodyLooks) {
  // Each case holds the wait, the expected amount and when the next point is due, in seconds since
  // loading. From 2 points, the others return after 10, 70 and 130 seconds. After 500 seconds the
  // amount stops at the capacity of 5, and the due time is expected to stay at the loaded 10.
  for (auto [wait, amount, next] : {std::tuple(9, 2, 10), {10, 3, 70}, {69, 3, 70}, {70, 4, 130}, {500, 5, 10}}) {
    Load(2, "10");
    double loaded = The<Clock>().RealTime();
    // The extra tenth puts each look just past a due time rather than on it.
    Game.Run(float(wait) + 0.1f);
    Parser->RecalculateLocalData();
    EXPECT_EQ(Amount(), amount) << wait;
    EXPECT_NEAR(Parser->GetLoadedData()->NextPointRestoredInSecSinceStartup - loaded, next, 0.1) << wait;
  }
}

TEST_F(ActionPointsParserTest, WithoutAPointOnItsWayNoneIsInvented) {
  Load(2, "null");
  Game.Run(500);
  Parser->RecalculateLocalData();
  EXPECT_EQ(Amount(), 2);
}

TEST_F(ActionPointsParserTest, TheBackendIsAskedOnceItKnowsMore) {
  // Compares the number of requests before and after an unforced one, so it tells whether the
  // parser found its data outdated.
  auto isAsked = [this] {
    int count = Servers->Count();
    Parser->RequestData(false);
    Game.Frame();
    return Servers->Count() > count;
  };
  Load(2, "4");
  EXPECT_FALSE(isAsked());
  Game.Run(4);
  EXPECT_TRUE(isAsked()) << "a point is due";
  // With all 5 points there, only the end of the endless energy, in 4 seconds, can make the data
  // outdated.
  Load(5, "null", "4");
  EXPECT_FALSE(isAsked());
  Game.Run(4);
  EXPECT_TRUE(isAsked()) << "endless energy has ended";
  Load(4, "null");
  EXPECT_TRUE(isAsked()) << "a point is missing, and none on its way";
}

// The server's clock leaps by an hour while the game runs for only a second. By the game's own
// time, the point due in 50 seconds would still be missing.
TEST_F(ActionPointsParserTest, PointsOfATimeThatTheDeviceHasSleptThroughComeAtOnce) {
  auto hear = [](int hour) {
    The<network::ServerTime>().Hear({.Headers = {{"Date", fmt::format("Sun, 01 Jun 2025 {:02}:00:00 GMT", hour)}}});
  };
  hear(12);
  Load(2, "50");
  Servers->Answer("user/action-points",
                  R"({"userId": "1", "currentAmount": 5, "capacity": 5, "restorationPeriod": "PT1M",
                      "nextPointRestoredInSec": null, "isInfinite": false, "infiniteInSec": null})");
  hear(13);
  Game.Run(1);
  EXPECT_EQ(Amount(), 5);
}

TEST_F(ActionPointsParserTest, RewardsGoBeyondTheCapacityAndCostsNotBelowNothing) {
  // Before anything is loaded there is no amount to add to, and the call mustn't create data.
  Parser->AddActionPoints(3);
  EXPECT_FALSE(Parser->GetLoadedData());
  Load(4, "10");
  EXPECT_EQ(The<MiniGameActionPoints>().Amount->Value(), 4);
  // Adding ignores the capacity, 4 + 10 = 14, and stops at zero, 14 - 20 = 0. Setting does keep to
  // the capacity, so 9 becomes 5.
  Parser->AddActionPoints(10);
  EXPECT_EQ(Amount(), 14);
  Parser->AddActionPoints(-20);
  EXPECT_EQ(Amount(), 0);
  Parser->SetActionPoints(9);
  EXPECT_EQ(Amount(), 5);
}

struct PlayerParsersTest : ApiFixture {};

TEST_F(PlayerParsersTest, AnAnswerAboutPointsReachesThePlaqueWhereTheOlderBridgeIsOpen) {
  Servers->Answer("glintra-info", R"({"hasGlintra": true, "userGlintraPoints": {"pointsAmount": 7}})");
  auto parser = The<ApiData>().Get<GlintraPointsParser>();
  parser->RequestData(true);
  Game.Frame();
  EXPECT_EQ(parser->GetLoadedData()->PointsAmount, 7);

  // The bridge exists only from here on, so the one message counted belongs to the second request.
  host::TestBridge host;
  parser->RequestData(true);
  Game.Frame();
  EXPECT_EQ(host.Sent(host::GameTypes::REFRESH_PLAQUE).size(), 1);
}

TEST_F(PlayerParsersTest, ALevelsRewardIsClaimedEachTimeAndTold) {
  Servers->Answer(
      "level-up/4/reward",
      R"({"commonPart": {"actionPoints": {"points": 0}, "experience": 0, "resources": 8}, "bonusGlintraPart": null})");
  // Two claims of the same level must make two requests and grant 8 each time, so no earlier
  // answer may be reused.
  std::vector<int> granted;
  for (int i = 0; i < 2; ++i) {
    The<ApiData>().Get<LevelUpRewardParser>()->RequestData(true, {4}, [&](const std::optional<ProgressData>& level) {
      granted.push_back(level->CommonRewards.Resources);
      EXPECT_TRUE(level->GlintraRewards.IsEmpty());
    });
    Game.Frame();
  }
  EXPECT_THAT(granted, ElementsAre(8, 8));
  EXPECT_EQ(Servers->Count(), 2);
}

TEST_F(PlayerParsersTest, OnlyRegionsThatTheBackendOpensAreOpen) {
  // A null list counts as an empty one, to which the parser adds the airport.
  Servers->Answer("v1/user", R"({"id": "7", "experience": 1, "country": "KZ", "availableRegions": null})");
  auto parser = The<ApiData>().Get<UserParser>();
  parser->RequestData(false);
  Game.Frame();

  std::vector<bool> results;
  auto open = [&](int status) {
    Servers->Answer("user/map/regions", "", status);
    parser->OpenSideRegions([&](bool isSuccess) { results.push_back(isSuccess); });
    Game.Frame();
  };
  // A refused opening reports false and adds nothing. The successful one appends the four side
  // regions after the airport, in the order in which they were asked for.
  open(500);
  EXPECT_THAT(parser->GetLoadedData()->AvailableRegions, ElementsAre("AIRPORT"));
  open(200);
  EXPECT_THAT(parser->GetLoadedData()->AvailableRegions, ElementsAre("AIRPORT", "SOUTH", "EAST", "WEST", "NORTH"));
  EXPECT_THAT(results, ElementsAre(false, true));

  Servers->Answer("v1/user", "", 500);
  parser->RequestData(true);
  Game.Frame();
  EXPECT_EQ(parser->GetLoadedData()->UserId, "7") << "A failure takes nothing away";
}

}  // namespace api
