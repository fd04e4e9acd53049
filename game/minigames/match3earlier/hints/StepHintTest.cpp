/*
 * Runs a small board by the clock and reads from the bodies of its lowest row whether a hint is
 * showing. The times lie just below and above the delay of 2.5 seconds.
 */
#include "game/minigames/match3earlier/hints/StepHint.h"

#include <gmock/gmock.h>

#include "game/minigames/match3earlier/test/TestBoard.h"

namespace minigames::match3earlier {

namespace {

// Which pieces of the lowest row stir, from the left: '<' and '>' lean, '+' has grown.
std::string Stirring(const TestBoard& board) {
  std::string all;
  for (int x = 0; x < board.Board().Size().x; ++x) {
    auto& body = *board.At(x, 0)->Body;
    // Only x is read, so a piece that leans up or down isn't seen as leaning.
    float lean = body.LocalPosition().x;
    all += lean < -0.01f ? '<' : lean > 0.01f ? '>' : body.LocalScale().x > 1.01f ? '+' : '.';
  }
  return all;
}

TEST(EarlierMatch3Hint, ShowsTheBestMoveUntilThePlayerActs) {
  TestBoard board({"_ _ _ _ _ b _", "b b c b e c b"});
  board.Game.Run(2.4f);
  EXPECT_EQ(Stirring(board), ".......");
  // Now 3.4 seconds have passed. The ball at 3 could go to 2 and join those at 0 and 1.
  board.Game.Run(1);
  EXPECT_EQ(Stirring(board), "++.<...");

  board.Tap({4, 0});
  board.Game.Run(0.4f);
  EXPECT_EQ(Stirring(board), "....+..") << "only what was tapped is larger";
  // Counted from the tap, this is 3.4 seconds again. The tapped piece lies outside the four that
  // are compared.
  board.Game.Run(3);
  EXPECT_EQ(Stirring(board).substr(0, 4), "++.<");
}

TEST(EarlierMatch3Hint, IsSilentDuringTheTutorialAndAboutWhatIsHeld) {
  for (auto [row, isLesson] : {std::pair("b b c b *", true), std::pair("b b c bT1 *", false)}) {
    TestBoard board({row});
    board.Parts().Channels->IsOnboardingPassed->Set(!isLesson);
    board.Game.Run(4);
    EXPECT_EQ(Stirring(board), ".....") << row;
    // For the lesson, the idle time starts from 0 only here, so 2.4 seconds are still too few.
    board.Parts().Channels->IsOnboardingPassed->Set(true);
    board.Game.Run(2.4f);
    EXPECT_EQ(Stirring(board), ".....") << "the player gets as long as ever to find a move";
  }
}

}  // namespace
}  // namespace minigames::match3earlier
