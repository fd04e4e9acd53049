/*
 * Plays boards that have no match to make. Checks that the shuffler mixes them, leaves a board
 * with a free bonus as it is, and gives up one that no order can save.
 */
#include "game/minigames/match3earlier/shuffle/ShufflerPiece.h"

#include <gmock/gmock.h>

#include "game/minigames/match3earlier/test/TestBoard.h"

namespace minigames::match3earlier {

namespace {

// The same tokens give the same string wherever they stand, so comparing two boards this way shows
// that no piece was lost or added.
std::string Sorted(const std::vector<std::string>& rows) {
  std::string all;
  for (auto& row : rows) all += row;
  std::ranges::sort(all);
  return all;
}

TEST(EarlierMatch3Shuffle, AStuckBoardIsMixedUntilThereIsAMove) {
  // What is held or never matches stays where it is.
  const std::vector<std::string> stuck{"b c e s", "e C b cT1", "b c e s"};
  TestBoard board(stuck);
  // Stops in the middle of the flight, which takes a second.
  board.Game.Run(0.9f);
  EXPECT_GT(board.Parts().Channels->CurrentAmountMixing->Value(), 0);
  // Nobody can touch the pieces while they fly.
  board.Swipe({0, 0}, {1, 0});
  EXPECT_EQ(Sorted(board.RowsWithBlockers()), Sorted(stuck));
  EXPECT_EQ(board.At(1, 1)->Type, PieceType::Canister_block_14);
  EXPECT_EQ(board.At(3, 1)->Type, PieceType::Cnady_2);
  EXPECT_TRUE(board.Parts().Shuffler->CheckIfGamePossible());
  board.Game.Run(1.2f);
  EXPECT_FALSE(board.Parts().Channels->IsShuffling);
}

TEST(EarlierMatch3Shuffle, ABonusIsAMoveAndAHopelessBoardIsGivenUp) {
  // Three different types in a row match in no order. In the last row a blocker holds the bonus,
  // so it doesn't count as a move.
  for (auto [row, isHopeless] : {std::pair("b c e *", false), std::pair("b c e", true), std::pair("b c *S1", true)}) {
    TestBoard board({row});
    int givenUp = 0;
    AddTo(board.Game, board.Parts().Channels->NoMoveLeft->Subscribe([&] { ++givenUp; }));
    board.Game.Run(3);
    EXPECT_EQ(givenUp, isHopeless) << row;
    EXPECT_EQ(board.Parts().Channels->CurrentAmountMixing->Value() > 0, isHopeless) << row;
  }
}

}  // namespace
}  // namespace minigames::match3earlier
