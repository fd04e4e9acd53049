#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "engine/test/TestGame.h"
#include "game/minigames/match3earlier/bot/Trial.h"

namespace minigames::match3earlier {

namespace {

// For each level, a seed with which the bot won it quickly. `./bot match3-earlier 1-60 --each --fps 16` finds others.
constexpr int LuckySeeds[] = {81, 8,  83, 8,  80, 7,  23, 1,  8,  76, 8, 19, 26, 15, 47, 10, 33, 90, 19, 48,
                              17, 19, 25, 32, 75, 67, 2,  42, 34, 1,  3, 1,  7,  10, 36, 21, 43, 5,  36, 61,
                              9,  9,  60, 73, 86, 59, 55, 30, 32, 79, 4, 81, 21, 50, 12, 1,  27, 4,  49, 10};

class EarlierMatch3Levels : public testing::TestWithParam<int> {};

TEST_P(EarlierMatch3Levels, CanBeWonWithoutBoosters) {
  // A change of the rules makes other games of the same seeds, and then it takes a few.
  constexpr int LevelsInATest = 10, MostGames = 15, FramesPerSecond = 16;
  TestGame game;
  auto list = The<Assets>().Load<LevelsBoardStaticData>("config/match3-earlier/Levels");
  ASSERT_EQ(list->Length(), int(std::size(LuckySeeds)));
  for (int index = GetParam(); index < GetParam() + LevelsInATest; ++index) {
    bool isWon = false;
    for (int seed = LuckySeeds[index]; !isWon && seed < LuckySeeds[index] + MostGames; ++seed) {
      auto outcome = PlayTrial(list->At(index), {.Seed = seed, .FramesPerSecond = FramesPerSecond});
      ASSERT_THAT(outcome.Faults, testing::IsEmpty()) << list->Levels[index] << " with the seed " << seed;
      isWon = outcome.IsWin;
    }
    EXPECT_TRUE(isWon) << list->Levels[index];
  }
}

INSTANTIATE_TEST_SUITE_P(From, EarlierMatch3Levels, testing::Range(0, 60, 10), testing::PrintToStringParamName());

}  // namespace
}  // namespace minigames::match3earlier
