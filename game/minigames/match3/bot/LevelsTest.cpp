#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "engine/test/TestGame.h"
#include "game/minigames/match3/bot/Trial.h"
#include "game/minigames/match3/levels/LevelConfig.h"

namespace match3 {
namespace {

// For each level, a seed with which the bot won it quickly. `./bot --each --fps 8` finds others.
constexpr int LuckySeeds[] = {5,  15, 25, 1,  34, 2,  27, 26, 15, 20, 39, 13, 14, 13, 15, 2,  12, 14, 1,  26,
                              56, 43, 26, 29, 56, 16, 46, 21, 21, 18, 32, 24, 16, 55, 23, 46, 5,  6,  27, 6,
                              9,  6,  19, 22, 58, 42, 42, 34, 5,  35, 17, 14, 9,  17, 10, 39, 15, 13, 47, 43};

// Long ones, as the time of a game is that of its frames.
constexpr int FramesPerSecond = 8;
// So many share a game, which then reads the board's templates and pictures only once.
constexpr int LevelsInATest = 10;

void ExpectAWin(const Ref<LevelConfig>& level, int firstSeed) {
  // A change of the rules makes other games of the same seeds, and then it takes a few.
  constexpr int MostGames = 15;
  for (int seed = firstSeed; seed < firstSeed + MostGames; ++seed) {
    auto outcome = Trial{.Level = level, .Seed = seed, .FramesPerSecond = FramesPerSecond}.Play();
    ASSERT_THAT(outcome.Faults, testing::IsEmpty()) << level->Name << " with the seed " << seed;
    if (outcome.IsWin) return;
  }
  FAIL() << "The bot has lost " << level->Name << " " << MostGames << " times in a row";
}

class Match3Levels : public testing::TestWithParam<int> {};

TEST_P(Match3Levels, CanBeWonWithoutBoosters) {
  TestGame game;
  auto list = The<Assets>().Load<LevelsListConfig>("config/match3/Levels");
  ASSERT_EQ(list->Levels.size(), std::size(LuckySeeds));

  int last = std::min(GetParam() + LevelsInATest - 1, int(std::size(LuckySeeds)));
  for (int number = GetParam(); number <= last; ++number) ExpectAWin(list->Find(number), LuckySeeds[number - 1]);
}

INSTANTIATE_TEST_SUITE_P(From, Match3Levels, testing::Range(1, int(std::size(LuckySeeds)) + 1, LevelsInATest),
                         testing::PrintToStringParamName());

}  // namespace
}  // namespace match3
