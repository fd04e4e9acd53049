/*
 * Checks what rewards give, how often, and what the player is told of them. Each test starts a
 * backend of its own, sets the state or the clock directly, and compares the answers of the routes
 * with each other or with the stored state.
 */
#include "standins/backend/test/TestBackend.h"

namespace standins::backend {

using namespace std::chrono_literals;

TEST(BackendLevels, EachRewardIsGrantedOnceAsItWasPromisedAndTheBonusToSubscribers) {
  for (bool isSubscriber : {false, true}) {
    TestBackend backend;
    // Whichever refusal it is, 400 to 499 divided by 100 gives 4.
    EXPECT_EQ(backend.Send(HttpMethod::Post, "v1/level-up/2/reward").Response.Status / 100, 4);
    backend.Change({{"Career", {{"Experience", 1'000'000}}}, {"Account", {{"HasGlintra", isSubscriber}}}});
    EXPECT_EQ(backend.Get("v1/main-screen")["notificationBadges"]["levelUpAvailable"], true);

    Json levels = backend.Get("v1/user/menu")["levelUpInfos"]["levelUpInfos"];
    EXPECT_EQ(levels.size(), 30u);
    // The first one is no achievement.
    EXPECT_EQ(levels[0], Json({{"level", 1}}));
    levels.erase(0);
    for (auto& level : levels) {
      auto route = fmt::format("v1/level-up/{}/reward", int(level["level"]));
      // The state is read after the first claim, as the declarations run from left to right. The
      // second claim must leave it just as it is.
      Json granted = backend.Post(route), state = backend.State();
      EXPECT_EQ(granted["commonPart"]["currencies"], level["commonReward"]["reward"]["currencies"]);
      EXPECT_EQ(granted["bonusGlintraPart"]["glintraPoints"] > 0, isSubscriber);
      EXPECT_EQ(backend.Post(route)["commonPart"]["currencies"], Json::array());
      EXPECT_EQ(backend.State(), state);
    }
    EXPECT_EQ(backend.Get("v1/main-screen")["notificationBadges"]["levelUpAvailable"], false);
    // Each level was claimed twice, yet a code was minted only once for each of the six levels
    // that bring one.
    EXPECT_EQ(backend.Get("v1/promocodes")["promocodes"].size(), 6u);
  }
}

TEST(BackendLevels, APromoCodeThatTheOlderTownCantShowIsThereInThePresentOne) {
  TestBackend backend;
  backend.Change({{"Career", {{"Experience", 1'000'000}}}});
  // The claim is made as the older town and the list is read as the present one. The answer hides
  // the code, but the player still has it.
  auto claimed = backend.SendAs("Bearer " + backend.Token, HttpMethod::Post, "v1/level-up/5/reward");
  EXPECT_THAT(claimed.Response.Body, testing::Not(testing::HasSubstr("PANTRIX")));
  EXPECT_EQ(backend.Get("v1/promocodes")["promocodes"].size(), 1u);
}

TEST(BackendPromocodes, ThoseThatLastLongestComeFirst) {
  TestBackend backend;
  // The second code is minted a week later and so ends later. In the order of minting it would
  // come last, and the test would fail.
  for (int code = 0; code < 2; ++code, backend.Now += 7 * 24h) {
    backend.Control(HttpMethod::Post, "players/new/loot", {{"Promocodes", {"TRADORY"}}});
  }
  Json codes = backend.Get("v1/promocodes")["promocodes"];
  EXPECT_GT(codes[0]["expirationTimestamp"], codes[1]["expirationTimestamp"]);
}

TEST(BackendPinatas, GiveSoManyTimesAndTellWhenTheyAreFullAgain) {
  TestBackend backend;
  auto bubbles = "v1/pinatas/tovnik-bubbles-reward";
  DateTime first = backend.Now;
  // The taps come at minutes 0 to 6. Five of them pay 15 coins each and the last two are answered
  // but pay nothing. The four hours count from the first tap, not from the one that emptied it.
  for (int tap = 0; tap < 7; ++tap, backend.Now += 1min) backend.Post(bubbles + std::string("/reward"));
  EXPECT_EQ(backend.State()["Wallet"]["Coins"], 300 + 5 * 15);
  EXPECT_EQ(backend.Get(bubbles)["availableUsages"], 0);
  EXPECT_EQ(backend.Get(bubbles)["nextRewardAvailableAt"], ToIsoText(first + 4h));
  backend.Now = first + 4h;
  EXPECT_EQ(backend.Get(bubbles)["availableUsages"], 5);
}

TEST(BackendRewards, ComeAgainAlsoAfterTheSystemsClockWasPutBackByYears) {
  for (auto route : {"v1/everyday-reward/claim", "v1/pinatas/new-year-tree/reward"}) {
    TestBackend backend;
    auto gives = [&] {
      // An empty pinata answers with success too, so only the wallet shows whether something was
      // given.
      Json before = backend.State()["Wallet"];
      backend.Post(route);
      return backend.State()["Wallet"] != before;
    };
    EXPECT_TRUE(gives()) << route;
    EXPECT_FALSE(gives()) << route;
    backend.Now -= 1h;
    EXPECT_FALSE(gives()) << route << ", by a clock that was only set right";
    // An hour back merely makes the wait longer. After a year back the wait is far beyond any
    // period, so it no longer counts and the reward comes again.
    backend.Now -= std::chrono::years(1);
    EXPECT_TRUE(gives()) << route;
  }
}

TEST(BackendDailyProgramme, HasOneGiftOnEachDayAndAGreaterOneForSubscribers) {
  TestBackend backend;
  auto take = [&](const std::string& player = "mayor") {
    return int(
        backend.Control(HttpMethod::Post, fmt::format("players/{}/services/GLINTRA_DAILY", player))["glintraPoints"]);
  };
  EXPECT_TRUE(backend.Get("glintraometer/v2/user/status")["dailyEnabled"]);
  EXPECT_EQ(take("new"), 5);
  backend.SignIn("mayor");
  auto waits = [&] { return bool(backend.Get("glintraometer/v2/user/status")["hasReachedReward"]); };
  for (int day = 0; day < 2; ++day, backend.Now += 24h) {
    EXPECT_TRUE(waits());
    EXPECT_EQ(take(), 20);
    // A second try on the same day isn't refused but brings 0 points.
    EXPECT_EQ(take(), 0);
    EXPECT_FALSE(waits());
  }
}

}  // namespace standins::backend
