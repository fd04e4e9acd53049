/*
 * Plays the stored solution of each level and checks that it wins, that a finger could make its
 * swipes, and that one to three swipes are left over.
 */
#include "engine/assets/Assets.h"
#include "engine/test/TestGame.h"
#include "game/minigames/flick/bot/LevelTrial.h"
#include "game/minigames/flick/levels/LevelDescription.h"

namespace minigames::flick {

namespace {

// They are shared out among the cores.
constexpr int Groups = 8;

struct FlickLevels : testing::TestWithParam<int> {
  TestGame Game;
};

}  // namespace

TEST_P(FlickLevels, AreWonByTheirSwipesAndLeaveSomeToSpare) {
  constexpr int MostSpare = 3;
  // Group 3 takes levels 3, 11, 19 and so on, so the eight groups together meet each level once.
  for (int level = GetParam(); level <= LevelDescription::Count(); level += Groups) {
    SCOPED_TRACE(level);
    auto solution = The<Assets>().Load<Solution>(fmt::format("levels/flick/{}", level));
    LevelTrial trial(level);
    int spare = trial.SwipeForLevel() - int(solution->Swipes.size());
    EXPECT_THAT(spare, testing::AllOf(testing::Ge(1), testing::Le(MostSpare)));
    for (auto& swipe : solution->Swipes) {
      // Asked before the swipe is played, since the answer depends on where the grocery lies now.
      EXPECT_TRUE(trial.HasRoomFor(swipe)) << "No finger can do that";
      trial.Play(swipe);
    }
    EXPECT_TRUE(trial.IsWon());
  }
}

INSTANTIATE_TEST_SUITE_P(All, FlickLevels, testing::Range(1, Groups + 1));

}  // namespace minigames::flick
