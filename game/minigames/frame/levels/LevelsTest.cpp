/*
 * Checks the random choice of levels for range and repeats, and that infinite energy ends by the
 * clock.
 */
#include "engine/test/TestGame.h"
#include "game/minigames/frame/levels/MiniGameInitializer.h"
#include "game/minigames/frame/levels/MiniGameLevelsLoop.h"

namespace minigames::frame {

TEST(MiniGameLevelsLoop, RepeatsNoneOfTheLastThreeWhereThereIsAChoice) {
  TestGame game;
  auto& loop = The<MiniGameLevelsLoop>();
  EXPECT_THROW(loop.GetNextRandomLevel(), InvalidOperation);

  // The end is excluded. 34 leaves four levels, just enough to keep three apart; 32 leaves two,
  // which take turns; 31 leaves one, which must repeat.
  for (auto [end, apart] : {std::pair{40, 3}, {34, 3}, {32, 1}, {31, 0}}) {
    loop.Initialize(30, end);
    std::vector<int> picks;
    for (int i = 0; i < 60; ++i) {
      int level = loop.GetNextRandomLevel();
      EXPECT_THAT(level, testing::AllOf(testing::Ge(30), testing::Lt(end)));
      auto latest = std::span(picks).last(std::min<size_t>(apart, picks.size()));
      EXPECT_EQ(std::ranges::count(latest, level), 0) << "up to " << end;
      picks.push_back(level);
    }
  }
}

TEST(MiniGameInitializer, EnergyIsInfiniteOnlyUntilItsMoment) {
  TestGame game;
  auto& start = The<MiniGameInitializer>();
  start.InitializeGame({.IsEnergyInfinite = true, .InfiniteInSecSinceStartup = 3});
  EXPECT_TRUE(start.IsEnergyInfiniteNow());
  game.Run(3.1f);
  EXPECT_FALSE(start.IsEnergyInfiniteNow());
  // The 99 is ignored, because this moment is taken over just when energy is infinite; the 3
  // stays.
  start.InitializeGame({.IsEnergyInfinite = false, .InfiniteInSecSinceStartup = 99});
  EXPECT_EQ(start.InfiniteInSecSinceStartup, 3);
}

}  // namespace minigames::frame
