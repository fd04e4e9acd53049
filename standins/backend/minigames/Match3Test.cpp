/*
 * Plays match-three over the backend's own routes and checks what is left of level, energy and
 * coins afterwards. A test makes its own backend, sets up what it needs with `Change`, sends
 * starts, wins and losses through `Takes`, and reads the outcome with `StandingOf`. The order
 * matters throughout: a win is only taken for the level that was started last, and that start has
 * to be paid for in energy. Expected rewards are mostly read from the status before the win, so
 * the rules may change their amounts without breaking the tests.
 */
#include "standins/backend/test/TestBackend.h"

namespace standins::backend {

namespace {

// Answers the whole reply, since some tests need the body and not just whether the call was taken.
// `what` becomes the part of the path after "mini-game/", so "random/start" works as well as
// "start".
Reply TellOfLevel(TestBackend& backend, std::string_view what, int level) {
  return backend.Send(HttpMethod::Post, fmt::format("v1/mini-game/{}?miniGameBusinessId=match3&level={}", what, level));
}

bool Takes(TestBackend& backend, std::string_view what, int level) {
  return TellOfLevel(backend, what, level).Response.IsSuccess();
}

// The list has match-three at its head, before the arcade games, which is why the first entry is
// enough.
Json Match3StatusOf(TestBackend& backend) { return backend.Get("v1/mini-game/status").at(0); }

// Level, energy and coins.
std::array<int, 3> StandingOf(TestBackend& backend) {
  return {Match3StatusOf(backend)["currentLevel"], backend.Get("v1/user/action-points")["currentAmount"],
          backend.Get("v1/user/resources")["coinsAmount"]};
}

}  // namespace

TEST(BackendMatch3, AStartChargesAndAWinPaysOnceWhatWasPromised) {
  TestBackend backend;
  Json status = Match3StatusOf(backend);
  EXPECT_EQ(status["config"]["difficulty"], "DEFAULT");
  EXPECT_GT(status["config"]["moves"], 0);
  // Read before anything is played, because after a win the same field tells of the next level.
  int promised = status["compositeReward"]["commonReward"]["reward"]["currencies"][0]["value"];

  // The steps build on one another, so their order can't be changed. A second start costs another
  // 10 energy, a win after a "fail" is taken but pays nothing, and a refused win for level 2
  // leaves the attempt at level 1 open. The repeated win at the end is taken again without a
  // second payment.
  struct Step {
    const char* What;
    int Level;
    bool IsTaken;
    std::array<int, 3> Standing;
  } steps[] = {
      {"success", 1, false, {1, 100, 300}},
      {"start", 2, false, {1, 100, 300}},
      {"random/start", 1, false, {1, 100, 300}},
      {"start", 1, true, {1, 90, 300}},
      {"start", 1, true, {1, 80, 300}},
      {"fail", 1, true, {1, 80, 300}},
      {"success", 1, true, {1, 80, 300}},
      {"start", 1, true, {1, 70, 300}},
      {"success", 2, false, {1, 70, 300}},
      {"success", 1, true, {2, 70, 300 + promised}},
      {"success", 1, true, {2, 70, 300 + promised}},
      {"start", 1, false, {2, 70, 300 + promised}},
  };
  for (auto& step : steps) {
    // Names the step by its index, as all of them fail on the same two lines.
    SCOPED_TRACE(&step - steps);
    EXPECT_EQ(Takes(backend, step.What, step.Level), step.IsTaken);
    EXPECT_EQ(StandingOf(backend), step.Standing);
  }

  // A start costs 10, so 9 is the highest amount that has to be refused.
  backend.Change({{"Energy", {{"Amount", 9}}}});
  EXPECT_FALSE(Takes(backend, "start", 2));
}

TEST(BackendMatch3, AfterTheLastLevelComeRandomOnesUntilAReset) {
  TestBackend backend;
  backend.Change({{"Energy", {{"Amount", 5000}}}});
  EXPECT_EQ(backend.Get("v1/mini-game/match3/clean/status")["status"], "CLEARED");
  // The loop ends with the first start that is refused, and `last` is then the number of the last
  // level. In one round it starts `last + 1` and then wins that same level, as `++last` has raised
  // the number by then.
  int last = 0;
  while (Takes(backend, "start", last + 1)) ASSERT_TRUE(Takes(backend, "success", ++last));

  std::vector<int> lessons;
  Json tutorial = backend.Get("Solvarn/Configs/Static/Production/match3_tutorial_steps_tovnik2.json");
  for (auto& step : tutorial["RawSteps"]) lessons.push_back(step["RequiredLevel"]);
  ASSERT_THAT(lessons, testing::Not(testing::IsEmpty()));
  // `previous` begins as the level that was just won, so that even the first draw may not repeat
  // it.
  for (int round = 0, previous = last; round < 40; ++round) {
    // Taken anew in each round, as the sums below are about this one draw.
    auto before = StandingOf(backend);
    Json drawn = backend.Post("v1/mini-game/random/start?miniGameBusinessId=match3");
    int level = drawn["level"];
    EXPECT_THAT(level, testing::AllOf(testing::Le(last), testing::Ne(previous)));
    EXPECT_THAT(lessons, testing::Not(testing::Contains(level)));
    EXPECT_FALSE(Takes(backend, "success", level)) << "That would pay its gifts again";
    int pay = 300 + int(drawn["config"]["additionalCoins"]);
    // Whoever has lost the answer asks for it again.
    for (int i = 0; i < 2; ++i) {
      Json won = ParseWireJson(TellOfLevel(backend, "random/success", level).Response.Body);
      EXPECT_EQ(won["reward"]["resources"], pay);
    }
    // The win was told twice, but the coins rise by `pay` once. The level stays one past the last,
    // however many random ones are won.
    EXPECT_EQ(StandingOf(backend), (std::array{last + 1, before[1] - 10, before[2] + pay}));
    previous = level;
  }

  EXPECT_EQ(backend.Get("v1/mini-game/match3/clean/status")["status"], "UNCLEARED");
  // Kept to compare with after the reset, which takes back the level but not the boosters.
  Json boosters = backend.Get("v2/mini-game/match3/items");
  backend.Send(HttpMethod::Delete, "v1/mini-game/match3/clean");
  EXPECT_EQ(Match3StatusOf(backend)["currentLevel"], 1);
  EXPECT_EQ(backend.Get("v2/mini-game/match3/items"), boosters);
}

TEST(BackendMatch3, TheEarlierGameHasItsOwnMovesAndBeginsAnewAfterTheLastLevel) {
  TestBackend backend;
  EXPECT_FALSE(backend.Get("v1/mini-game/match3/status")["config"].contains("moves"));
  // One past the last level: 60 are there to be won. A start with "level" is refused here, while
  // one with "gameLevel" goes through.
  backend.Change({{"Match3", {{"Level", 61}}}});
  EXPECT_FALSE(Takes(backend, "start", 61));
  backend.Post("v1/mini-game/start?miniGameBusinessId=match3&gameLevel=61");
  EXPECT_TRUE(Takes(backend, "success", 61));
  // From 100 energy and 300 coins, one start takes 10 and the win adds 300.
  EXPECT_EQ(StandingOf(backend), (std::array{62, 90, 600}));
}

TEST(BackendMatch3, PaysSubscribersTwiceTheCoinsForWhatTheOlderTownHasStartedAlone) {
  TestBackend backend;
  backend.Change({{"Account", {{"HasGlintra", true}}}});
  // The name of the query parameter at the start is what tells the two towns apart, and decides
  // whether the coins come once or twice.
  for (auto [levelAtStart, times] : {std::pair{"level", 1}, {"gameLevel", 2}}) {
    auto [level, energy, coins] = StandingOf(backend);
    // Asked for again in the second round, when the player is a level further and the reward may
    // differ.
    int promised = Match3StatusOf(backend)["reward"]["resources"];
    backend.Post(fmt::format("v1/mini-game/start?miniGameBusinessId=match3&{}={}", levelAtStart, level));
    // Both games tell of a win in the same way.
    auto win = fmt::format("v1/mini-game/success?miniGameBusinessId=match3&level={}", level);
    EXPECT_TRUE(backend.SendAs("Bearer " + backend.Token, HttpMethod::Post, win).Response.IsSuccess());
    EXPECT_EQ(StandingOf(backend)[2], coins + times * promised) << levelAtStart;
  }
}

TEST(BackendMatch3, EachLevelPaysMoreThanTheOneBeforeUpToWhatARandomOneDoes) {
  TestBackend backend;
  backend.Change({{"Energy", {{"Amount", 5000}}}});
  for (int level = 1, last = 0; level <= 60; ++level) {
    Json status = Match3StatusOf(backend);
    // The extra coins of a level are part of its promised sum, and have to come off before levels
    // can be compared.
    int pay = int(status["compositeReward"]["commonReward"]["reward"]["currencies"][0]["value"]) -
              int(status["config"]["additionalCoins"]);
    // At least 5 more than before, until 300 is reached: after 200 come 205 or more, after 298
    // exactly 300.
    EXPECT_GE(pay, std::min(last + 5, 300)) << level;
    EXPECT_LE(pay, 300) << level;
    last = pay;
    // Has to stop the test when it fails, since the next round would look at the same level again.
    ASSERT_TRUE(Takes(backend, "start", level) && Takes(backend, "success", level));
  }
}

TEST(BackendMatch3, BoostersAndChestsAreLootAndBoostersAreUsedUp) {
  TestBackend backend;
  Json loot = {{"Hooks", 1}, {"Erasers", 1}, {"Chests", {"ChestAll1", "ChestAll1"}}};
  Json delivered = backend.Control(HttpMethod::Post, "players/new/loot", loot);
  // The ids follow the order in which the boosters are listed, not that of the request: the eraser
  // is first although the hook was named first.
  EXPECT_EQ(ToText(delivered["match3Items"]), R"([{"type":"ERASER","id":1},{"type":"HOOK","id":2}])");
  Json chest = {{"owner", "MERGE_TWO"}, {"externalId", "ChestAll1"}};
  EXPECT_EQ(delivered["externalLootPieces"], Json::array({chest, chest}));
  EXPECT_EQ(backend.State()["Belongings"]["Chests"]["ChestAll1"], 2);

  auto use = [&](std::string_view type) {
    return backend.Send(HttpMethod::Post, fmt::format("v2/mini-game/match3/items/{}/use", type)).Response.IsSuccess();
  };
  EXPECT_TRUE(use("HOOK"));
  // The only hook is gone by now, and the other two were never given.
  for (auto type : {"HOOK", "BRUSH", "HAMMER"}) EXPECT_FALSE(use(type)) << type;
  EXPECT_EQ(ToText(backend.Get("v2/mini-game/match3/items")),
            R"({"itemsAmountByType":{"ERASER":1,"BRUSH":0,"HOOK":0}})");
}

}  // namespace standins::backend
