/*
 * Checks rewards and levels from JSON text to what is shown, counted and sent to analytics. Most
 * expectations compare a whole line of text, so one comparison covers many fields and their order.
 * The cases also pin down how incomplete or odd data is treated: what is dropped, what falls back
 * to a default and what throws.
 */
#include "engine/data/Records.h"
#include "engine/test/TestGame.h"
#include "game/api/rewards/LevelParserUtils.h"
#include "game/api/rewards/RewardParserUtils.h"

namespace api {

namespace {

// Writes each level as number, progress and both statuses, with a minus in front of the blocked
// ones.
std::string ShownLevels(std::string_view text, int currentLevel) {
  std::string shown;
  for (auto& level : LevelParserUtils::ParseLevels(ParseWireJson(text), currentLevel)) {
    shown += fmt::format("{}{} {} {}/{}, ", level.Blocked ? "-" : "", level.Level, level.Progress,
                         NameOf(level.CommonRewards.Status), NameOf(level.GlintraRewards.Status));
  }
  return shown;
}

}  // namespace

TEST(RewardData, IsReadInEachFormThatTheBackendWrites) {
  auto reward = FromJsonText<RewardData>(R"({"actionPoints": {"points": 2}, "experience": 1, "resources": 7,
      "glintraPoints": {"amount": 3}, "match3Items": ["hook", {"type": "ERASER", "id": 1}, {"id": 1}, "HAMMER"],
      "externalLootPieces": [{"owner": "", "externalId": "ChestPark1"}, {"externalId": "ChestPark3"}, {"owner": "x"}],
      "promocodes": [{"service": "TRADORY"}, {"service": "tradory"}, {"service": null}, {}]})");

  // The booster without a type and "HAMMER" both show as `ActionPoints`. Of the chests only the
  // one with both owner and id is left, and of the promo codes only the one in exact letters.
  EXPECT_EQ(reward.ToString(),
            "RewardData:Status - Blocked | ActionPoints - 2 | Experience - 1 | GlintraPoints - 3 | Resources - 7 | "
            "Tickets - 0 | IsFirstTicket - False | Match3Items - [Hook, Eraser, ActionPoints, ActionPoints] | "
            "Cards - [] |ExternalLootPieces - [ChestPark1] | PromoCodes - [TRADORY]");

  auto pointsIn = [](std::string_view points) {
    // Doubled braces come out of `format` as single ones; the lone pair takes the points.
    auto text = fmt::format(R"({{"actionPoints": {{"points": 0}}, "experience": 0, "resources": 0, {}}})", points);
    return FromJsonText<RewardData>(text).GlintraPoints;
  };
  EXPECT_EQ(pointsIn(R"("glintraPoints": 5)"), 5);
  EXPECT_EQ(pointsIn(R"("glintraPoints": {})"), 0);
  EXPECT_EQ(pointsIn(R"("glintraPoints": null)"), 0);
  // The first text lacks the resources, the second the points inside "actionPoints"; both are
  // required.
  for (auto text : {R"({"actionPoints": {"points": 0}, "experience": 0})",
                    R"({"actionPoints": {}, "experience": 0, "resources": 0})"}) {
    EXPECT_THROW(FromJsonText<RewardData>(text), BadData) << text;
  }
}

TEST(RewardData, IsCountedByKindAndShownInCapsules) {
  using enum RewardType;
  struct Case {
    RewardData Reward;
    RewardType First;
    int Count, Capsules;
    std::string Analytics;
  };
  // In the row with chests, "ChestAll1" belongs to no kind but still takes a capsule: two park
  // chests make the count 2, and two different ids make 2 capsules. The promo code is counted, yet
  // takes no capsule.
  Case cases[] = {
      {{}, Resources, 0, 0, "{}"},
      {{.Experience = 10, .Resources = 5}, Resources, 5, 2, R"({"Experience":10,"Resources":5})"},
      {{.Match3Items = {{Brush}, {Hook}, {Brush}}}, Hook, 1, 1, R"({"Match3Items":{"Brush":2,"Hook":1}})"},
      {{.ExternalLootPieces = {{"ChestPark1"}, {"ChestAll1"}, {"ChestPark1"}}},
       Merge2_Chest_Park_1,
       2,
       2,
       R"({"ExternalLootPieces":{"ChestPark1":2,"ChestAll1":1}})"},
      {{.PromoCodes = {{PromoCodeService::CHOMVEL}}}, Promo_Code_Chomvel, 1, 0, R"({"PromoCodes":{"CHOMVEL":1}})"},
      {{.Cards = {4, 4}, .Tickets = 2}, Resources, 0, 2, R"({"Cards":{"4":2},"Tickets":2})"},
  };
  for (auto& [reward, first, count, capsules, analytics] : cases) {
    EXPECT_EQ(reward.FirstReward().Type, first) << analytics;
    EXPECT_EQ(reward.FirstReward().Count, count) << analytics;
    EXPECT_EQ(RewardParserUtils::CapsuleCount(reward), capsules) << analytics;
    EXPECT_EQ(ToText(RewardParserUtils::ToAnalyticsRewardDictionary(reward)), analytics);
    // Emptiness and analytics have to agree: only the empty reward has nothing to tell.
    EXPECT_EQ(reward.IsEmpty(), analytics == "{}");
  }

  TestGame game;
  RewardData boost{.ActionPoints = 5, .Match3Items = {{Hook}}};
  // `ActionPointsBoost` is a kind apart from `ActionPoints`, so the 5 points don't count for it.
  EXPECT_EQ(boost.GetCount(ActionPointsBoost), 0);
  EXPECT_EQ(boost.GetCount(RewardType(18)), 0);
  EXPECT_EQ(boost.GetCount("Hook"), 1);
  // The error has to be announced before the call that logs it.
  game.ExpectError("can't parse type hook as RewardType");
  EXPECT_EQ(boost.GetCount("hook"), 0);
}

TEST(LevelParserUtils, PutsLevelsInOrderAndBlocksThoseBeyondThePlayer) {
  constexpr auto Levels = R"([
      {"level": 3, "progress": {"counter": {"current": 1, "target": 4}}},
      {"level": 1, "commonReward": {"status": "claimed", "reward": {"actionPoints": {"points": 1}, "experience": 0, "resources": 0}}},
      {"level": 2, "progress": {"counter": {"current": 1, "target": 4}},
       "commonReward": {"status": "available", "reward": {"actionPoints": {"points": 0}, "experience": 0, "resources": 0}},
       "bonusGlintraReward": {"status": "AVAILABLE", "reward": {"actionPoints": {"points": 0}, "experience": 3, "resources": 0}}}])";
  // Level 3 comes first in the text but is sorted to position 2, where blocking starts, and loses
  // its progress of 0.25. Level 1 names no progress and counts as complete. Level 2 keeps 1 / 4 =
  // 0.25, and its common reward is empty although the backend calls it available.
  EXPECT_EQ(ShownLevels(Levels, 2), "1 1 Claimed/Claimed, 2 0.25 Empty/Available, -3 0 Claimed/Claimed, ");
  EXPECT_EQ(ShownLevels("null", 2), "-0 0 Blocked/Blocked, ");
  EXPECT_EQ(ShownLevels("[]", 2), "");

  // 0 of 0 are equal and give 1, while 5 of 0 gives 0. Shares stay between 0 and 1: 15 of 10 gives
  // 1, and -5 of 10 gives 0.
  for (auto [current, target, share] : {std::tuple(0, 0, 1.0f), {5, 0, 0.0f}, {15, 10, 1.0f}, {-5, 10, 0.0f}}) {
    auto text =
        fmt::format(R"([{{"level": 1, "progress": {{"counter": {{"current": {}, "target": {}}}}}}}])", current, target);
    // The current level of 1 keeps the only entry open; with 0 it would be blocked and its
    // progress reset.
    EXPECT_EQ(LevelParserUtils::ParseLevels(ParseWireJson(text), 1).at(0).Progress, share) << text;
  }
}

}  // namespace api
