/*
 * Checks the finder on levels written as rows of letters, with no board or pieces in play. The
 * table covers the size of a group and its bonus together, since the bonus is read from the group
 * just found. The other tests look at the order of a run, at pieces that can't begin a match, and
 * at moves that are tried and undone.
 */
#include "game/minigames/match3earlier/matching/MatchFinder.h"

#include <gmock/gmock.h>

#include "engine/test/TestGame.h"
#include "game/minigames/match3earlier/levels/LevelFile.h"

namespace minigames::match3earlier {

namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;
using testing::UnorderedElementsAre;

// The last string is the row at y = 0, so in two rows the first one is at y = 1. The finder takes
// the types into a map of its own and doesn't need the level afterwards.
MatchFinder FinderOf(std::vector<std::string> rows) {
  return MatchFinder(*LevelFile{.Rows = std::move(rows)}.ToLevel());
}

TEST(EarlierMatch3Finder, FindsAllThatGoesTogetherAndItsBonus) {
  using enum PieceType;
  TestGame game;
  struct Case {
    std::vector<std::string> Rows;
    IntVec2 From;
    size_t Size;
    PieceType Bonus;
  };
  const Case cases[] = {
      {{"b b c b"}, {0, 0}, 0, None},
      {{"b b b c"}, {2, 0}, 3, None},
      {{"b b b b"}, {1, 0}, 4, ColumnRocket_8},
      {{"b", "b", "b", "b"}, {0, 0}, 4, RowRocket_7},
      {{"b b b b b"}, {0, 0}, 5, RainbowBall_10},
      {{"b b", "b b"}, {1, 0}, 4, Airplane_11},
      {{"b b", "c c"}, {0, 0}, 0, None},
      // Two rows that share only one column are no square.
      {{"b b _", "_ b b"}, {1, 0}, 0, None},
      // A square along a line.
      {{"c b b", "b b b"}, {1, 0}, 5, Airplane_11},
      // A cross from its middle, and corners from the far end of an arm.
      {{"c b c", "b b b", "c b c"}, {1, 1}, 5, Bomb_9},
      {{"b c c", "b c c", "b b b"}, {2, 0}, 5, Bomb_9},
      {{"b c c", "b c c", "b b b"}, {0, 2}, 5, Bomb_9},
      // Bonuses and blocks never match.
      {{"* * *"}, {1, 0}, 0, None},
      {{"C C C"}, {1, 0}, 0, None},
      {{". . ."}, {1, 0}, 0, None},
  };
  for (auto& [rows, from, size, bonus] : cases) {
    auto group = FinderOf(rows).FindMatchesAt(from);
    EXPECT_THAT(group, SizeIs(size)) << testing::PrintToString(rows);
    EXPECT_EQ(BonusOf(group, from), bonus) << testing::PrintToString(rows);
  }
}

TEST(EarlierMatch3Finder, ListsARunFromNearToFar) {
  TestGame game;
  auto finder = FinderOf({"b b b b b c"});
  EXPECT_THAT(finder.FindHorizontalMatches({2, 0}),
              ElementsAre(IntVec2(2, 0), IntVec2(1, 0), IntVec2(0, 0), IntVec2(3, 0), IntVec2(4, 0)));
  // A cell outside the board is a valid question, with an empty answer.
  EXPECT_THAT(finder.FindMatchesAt({9, 9}), IsEmpty());
}

TEST(EarlierMatch3Finder, APieceThatGoesBeginsNoMatchButIsPartOfOthers) {
  TestGame game;
  auto finder = FinderOf({"b b b"});
  // Stands for a piece that is about to go: asked from its own cell there is nothing, from the far
  // end it is still one of three.
  finder.Pieces.At({0, 0}).CanBegin = false;
  EXPECT_THAT(finder.FindMatchesAt({0, 0}), IsEmpty());
  EXPECT_THAT(finder.FindMatchesAt({2, 0}), UnorderedElementsAre(IntVec2(0, 0), IntVec2(1, 0), IntVec2(2, 0)));
}

TEST(EarlierMatch3Finder, TriesAMoveAndLeavesTheBoardAsItWas) {
  TestGame game;
  auto finder = FinderOf({"b b c b", "c s e c"});
  // The ball at (3, 1) goes left and completes three in the top row. The candy that goes the other
  // way finds one more below it, which makes two, too few for a line.
  EXPECT_TRUE(finder.IsFindMatch({3, 1}, {2, 1}));
  // The other piece finds nothing where it goes.
  EXPECT_FALSE(finder.IsFindMatch({2, 1}, {3, 1}));
  // The ball is back where it began, so the tries have left no trace.
  EXPECT_EQ(finder.Pieces.At({3, 1}).Type, PieceType::TennisBall_1);
  // Here no line of three comes about: the ball closes a square of two by two in the left columns.
  EXPECT_TRUE(FinderOf({"b b c", "b c b"}).IsFindMatch({2, 0}, {1, 0}));
}

}  // namespace
}  // namespace minigames::match3earlier
