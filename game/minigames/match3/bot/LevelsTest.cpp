#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "engine/test/TestGame.h"
#include "game/minigames/match3/bot/Trial.h"
#include "game/minigames/match3/levels/LevelConfig.h"

namespace match3 {
namespace {

// For each level, a seed with which the bot won it quickly. `./bot --each` finds others.
constexpr int LuckySeeds[] = {35, 48, 20, 26, 11, 37, 64, 8,  4,  24, 70, 45, 1,  5,  26, 8,  12, 7, 19, 84,
                              24, 3,  1,  59, 45, 7,  71, 21, 71, 62, 63, 20, 81, 21, 31, 46, 14, 6, 9,  25,
                              15, 65, 61, 53, 61, 6,  1,  8,  25, 21, 60, 64, 64, 80, 1,  63, 45, 6, 23, 85};

class Match3Levels : public testing::TestWithParam<int> {};

TEST_P(Match3Levels, CanBeWonWithoutBoosters) {
  // A change of the rules makes other games of the same seeds, and then it takes a few.
  constexpr int MostGames = 15;
  TestGame game;
  auto list = The<Assets>().Load<LevelsListConfig>("config/match3/Levels");
  ASSERT_EQ(list->Levels.size(), std::size(LuckySeeds));

  for (int i = 0; i < MostGames; ++i) {
    int seed = LuckySeeds[GetParam() - 1] + i;
    auto outcome = Trial{list->Find(GetParam()), seed}.Play();
    ASSERT_THAT(outcome.Faults, testing::IsEmpty()) << "with the seed " << seed;
    if (outcome.IsWin) return;
  }
  FAIL() << "The bot has lost " << MostGames << " games in a row";
}

INSTANTIATE_TEST_SUITE_P(Numbers, Match3Levels, testing::Range(1, int(std::size(LuckySeeds)) + 1),
                         testing::PrintToStringParamName());

}  // namespace
}  // namespace match3
