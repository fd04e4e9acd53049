/*
 * Checks by simulated drives that each level can be won with the strips stored for it and is lost
 * without any. It also tries one level strip for each row of things, which has to win wherever the
 * roll allows it. Levels are split into groups, each a test of its own.
 */
#include "engine/assets/Assets.h"
#include "engine/test/TestGame.h"
#include "game/minigames/strap/bot/DriveTrial.h"
#include "game/minigames/strap/levels/Delivery.h"
#include "game/minigames/strap/load/BoxesContainer.h"

namespace minigames::strap {

namespace {

// They are shared out among the cores.
constexpr int Groups = 8;

struct StrapLevels : testing::TestWithParam<int> {
  TestGame Game;
};

// Level tape across the middle of each thing.
std::vector<Strip> TapeEachRow(const LevelText& text) {
  constexpr float Frame = 1.15f;
  // Loaded just to see where the things lie, so the length of tape doesn't matter.
  auto level = Delivery::Load(text, 1);
  std::map<long, Strip> rows;
  for (auto& box : level->Boxes->Boxes()) {
    float height = box->WorldBounds().Center().y;
    // Heights are rounded to tenths, so things at 1.28 and 1.32 both get key 13 and share one
    // strip, that of the later one.
    rows[std::lround(height * 10)] = {{-Frame, height}, {Frame, height}};
  }
  level->Owner().Destroy();
  auto strips = rows | std::views::values;
  return {strips.begin(), strips.end()};
}

}  // namespace

TEST_P(StrapLevels, AreWonWithTheirTapeAndLostWithout) {
  EXPECT_GE(LevelsList::Count(), 41);
  // With 41 levels, group 3 takes 3, 11, 19, 27 and 35.
  for (int number = GetParam(); number <= LevelsList::Count(); number += Groups) {
    SCOPED_TRACE(number);
    auto taping = The<Assets>().Load<Taping>(Taping::KeyOf(number));
    auto& level = LevelsList::Find(number);
    // The extra parentheses keep the comma inside the braces from splitting the macro's argument.
    EXPECT_TRUE((DriveTrial{level, taping->OnTheRoll(number)}.Drive(taping->Strips).IsWon));
    EXPECT_FALSE(DriveTrial{level}.Drive({}).IsWon);

    // Where there is enough for that, it is what everybody tries first.
    auto rows = TapeEachRow(level);
    auto byRows = DriveTrial{level, taping->OnTheRoll(number)}.Drive(rows);
    // If fewer strips have stuck than there are rows, the outcome says nothing about this way of
    // taping.
    if (byRows.Placed == rows.size()) EXPECT_TRUE(byRows.IsWon) << "A strip for each row is as the help says";
  }
}

// The end of the range is left out, so the groups are 1 to 8, and levels count from 1 as well.
INSTANTIATE_TEST_SUITE_P(All, StrapLevels, testing::Range(1, Groups + 1));

}  // namespace minigames::strap
