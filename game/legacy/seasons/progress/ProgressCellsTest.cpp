/*
 * Checks the cells, the share of the way and the text for a wait against seasons built from JSON.
 * `Describe` feeds a landing to a real `SeasonalEventState`, runs a frame and describes the
 * result. It returns short names such as "Done1" for comparing the order, and leaves `Cells` and
 * `State` behind for a closer look. Each call replaces both, so checks on them belong right after
 * the call they are about.
 */
#include "game/legacy/seasons/progress/ProgressCells.h"

#include "game/legacy/seasons/SeasonalEventState.h"
#include "game/legacy/seasons/test/SeasonsFixture.h"

namespace legacy {

using testing::ElementsAre;

namespace {

struct ProgressCellsTest : SeasonsFixture {
  // The kinds of the cells, each with the number of its target.
  std::vector<std::string> Describe(int current, std::vector<Json> targets, int counted = 0,
                                    std::map<std::string, std::string> items = {}, bool isStepwise = false) {
    Json landing = Landing("cabbo", current, std::move(targets));
    // With 0 the landing has no such progress at all, rather than a counter at zero.
    if (counted)
      landing["currentLevelProgress"] = {{"progress", {{"counter", {{"current", counted}, {"target", 50}}}}}};
    AnswerLanding("a", landing);
    State = AddTo(Game, New<SeasonalEventState>({"a", New<Property<bool>>(true), UserId}));
    State->UpdateEvent();
    Game.Frame();
    Cells = DescribeProgress(*State, items, isStepwise);
    std::vector<std::string> kinds;
    for (auto& cell : Cells) kinds.push_back(fmt::format("{}{}", NameOf(cell.Kind), cell.TargetId));
    return kinds;
  }

  // From the latest `Describe`.
  std::vector<ProgressCell> Cells;
  Ref<SeasonalEventState> State;
};

}  // namespace

TEST_F(ProgressCellsTest, LeadFromWhatIsDoneToTheChest) {
  EXPECT_THAT(Describe(2, {Target(1, "REWARD_COLLECTED"), Target(2, "IN_PROGRESS"), Target(3, "UNAVAILABLE")}, 20),
              ElementsAre("Icon0", "Done1", "Progress0", "Next2", "Later3", "Chest0"));
  EXPECT_EQ(Cells[2].CurrentPoints, 20) << "the backend counts";
  EXPECT_EQ(Cells[3].Reward.Count, 200);
  EXPECT_EQ(DescribeWait(Cells[4].TimeToOpen), "1h");

  // Although target 2 is the current one, being unavailable makes it a "Later" cell, with no
  // "Progress" before it.
  EXPECT_THAT(Describe(2, {Target(1, "REWARD_COLLECTED"), Target(2, "UNAVAILABLE")}),
              ElementsAre("Icon0", "Done1", "Later2", "Chest0"))
      << "the next one isn't open yet";
  // Once the current target is collected too, nothing is left to count, so the chest follows
  // directly.
  EXPECT_THAT(Describe(2, {Target(1, "REWARD_COLLECTED"), Target(2, "REWARD_COLLECTED")}),
              ElementsAre("Icon0", "Done1", "Done2", "Chest0"));
  // An item turns a collected target from "Done" into "Gift"; target 2 has none and stays as it
  // was.
  EXPECT_THAT(Describe(2, {Target(1, "REWARD_COLLECTED"), Target(2, "IN_PROGRESS")}, 20, {{"1", "buildings/tree"}}),
              ElementsAre("Icon0", "Gift1", "Progress0", "Next2", "Chest0"));
}

TEST_F(ProgressCellsTest, StepByStepEachTargetIsCountedFromTheLastOneAndIsTheEnd) {
  auto first = Target(1, "REWARD_COLLECTED");
  // Differs from the 50 that target 2 takes, so that the subtraction shows: 35 - 30 = 5 points of
  // 50 - 30 = 20.
  first["target"] = 30;
  EXPECT_THAT(Describe(2, {first, Target(2, "IN_PROGRESS")}, 35, {}, true),
              ElementsAre("Icon0", "Done1", "Progress0", "Next2"));
  EXPECT_EQ(Cells[2].CurrentPoints, 5);
  EXPECT_EQ(Cells[2].TargetPoints, 20);
}

TEST_F(ProgressCellsTest, OnTheRoadAllTargetsAreEquallyFarApart) {
  std::vector<Json> targets;
  for (int points : {100, 250, 400}) {
    // The status is the same for all, since `ShareOfWay` goes by the current number and the
    // points.
    targets.push_back(Target(int(targets.size()) + 1, "IN_PROGRESS"));
    targets.back()["target"] = points;
  }
  // Each is the current target, the points and the share. 50 of the first 100 are half of one
  // third; 900 is beyond the last price and is held at 1.
  const std::tuple<int, int, float> cases[] = {{1, 0, 0}, {1, 50, 0.5f / 3}, {2, 175, 0.5f}, {3, 400, 1}, {3, 900, 1}};
  for (auto& [current, points, share] : cases) {
    // Called for the `State` it leaves behind; the names don't matter here.
    Describe(current, targets, points);
    EXPECT_FLOAT_EQ(ShareOfWay(*State), share) << points;
  }
}

TEST_F(ProgressCellsTest, AWaitIsToldInHoursOrElseInMinutes) {
  using namespace std::chrono;
  // The values lie around the places where rounding matters: seconds go up to a full minute, even
  // across the hour, while minutes beyond full hours are dropped.
  std::pair<TimeSpan, std::string> cases[] = {
      {30s, "1m"}, {59min + 12s, "1h"}, {119min, "1h"}, {23h + 59min, "23h"}, {49h, "49h"}};
  for (auto& [time, text] : cases) EXPECT_EQ(DescribeWait(time), text);
}

}  // namespace legacy
