/*
 * Plays small boards, drawn row by row from the top, to see when blocks and nuts leave. The first
 * test lets boards settle and compares what remains; the others hit a cell directly and look at
 * the rows after it.
 */
#include <gmock/gmock.h>

#include "game/minigames/match3earlier/test/TestBoard.h"

namespace minigames::match3earlier {

namespace {

using testing::ElementsAre;
using Lines = std::vector<std::string>;

TEST(EarlierMatch3Blocks, ABlockLeavesWhereItCanFallNoFurther) {
  const std::pair<Lines, Lines> cases[] = {
      {{"C", "."}, {".", "."}},
      {{"C", ".", "_"}, {".", ".", "_"}},
      // The level has put it there.
      {{"C"}, {"C"}},
      {{"C[a _ .]a", "_ _ ."}, {". _ .", "_ _ ."}},
      // Also over a portal whose exit is taken, but only in the bottom row.
      {{"C _ _", ".[a _ b]a"}, {". _ _", ". _ b"}},
      {{"C _ _", ".[a _ _", "_ _ b]a"}, {". _ _", "C _ _", "_ _ b"}},
      {{"C", ".", "b"}, {".", "C", "b"}},
  };
  for (auto& [before, after] : cases) {
    TestBoard board(before);
    EXPECT_TRUE(board.Settle());
    EXPECT_EQ(board.Rows(), after) << testing::PrintToString(before);
  }
}

TEST(EarlierMatch3Blocks, OnlyItsWayOutTakesABlock) {
  TestBoard board({"C * c"});
  board.Clear({{0, 0}});
  board.Settle();
  EXPECT_THAT(board.Rows(), ElementsAre("C * c"));
  board.Swipe({1, 0}, {0, 0});
  // Longer than the 0.45 seconds that `BlockExits` waits after a swap before it looks at both
  // cells.
  board.Game.Run(0.5f);
  board.Settle();
  EXPECT_THAT(board.Rows(), ElementsAre(". . ."));
  EXPECT_EQ(board.Destroyed.back(), PieceType::Canister_block_14);
}

TEST(EarlierMatch3Blocks, ANutTakesAsManyHitsAsItsTypeSays) {
  TestBoard board({"2 b b b *"});
  // Time for the three equal pieces to go, so that the nut stands alone with the bomb.
  board.Game.Run(0.4f);
  for (int hit = 1; hit <= 2; ++hit) {
    // Checked before each hit, so the second round also proves that the first hit left the nut
    // standing.
    EXPECT_EQ(board.Rows().back(), "2 . . . *");
    board.Clear({{0, 0}});
    board.Settle();
  }
  EXPECT_EQ(board.Rows().back(), ". . . . *");
  EXPECT_EQ(board.Destroyed.back(), PieceType::Nut_block_2hp_18);
}

}  // namespace
}  // namespace minigames::match3earlier
