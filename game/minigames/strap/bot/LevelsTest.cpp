#include "engine/assets/Assets.h"
#include "engine/test/TestGame.h"
#include "game/minigames/strap/bot/DriveTrial.h"

namespace minigames::strap {

namespace {

// They are shared out among the cores.
constexpr int Groups = 8;

struct StrapLevels : testing::TestWithParam<int> {
  TestGame Game;
};

}  // namespace

TEST_P(StrapLevels, AreWonWithTheirTapeAndLostWithout) {
  EXPECT_GE(LevelsList::Count(), 41);
  for (int number = GetParam(); number <= LevelsList::Count(); number += Groups) {
    SCOPED_TRACE(number);
    auto taping = The<Assets>().Load<Taping>(Taping::KeyOf(number));
    auto& level = LevelsList::Find(number);
    EXPECT_TRUE((DriveTrial{level, taping->OnTheRoll(number)}.Drive(taping->Strips).IsWon));
    EXPECT_FALSE(DriveTrial{level}.Drive({}).IsWon);
  }
}

INSTANTIATE_TEST_SUITE_P(All, StrapLevels, testing::Range(1, Groups + 1));

}  // namespace minigames::strap
