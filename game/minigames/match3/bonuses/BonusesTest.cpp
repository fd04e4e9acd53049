/*
 * Plays bonuses on small boards written as text and checks which chips are left, which were
 * destroyed and what it cost in moves. Rows are listed from the top, one sign for each column,
 * while coordinates count upwards from the bottom row. A test builds a TestBoard, sets a bonus off
 * by tap or swipe, lets the frames run and compares the rows.
 */
#include <gmock/gmock.h>

#include "engine/math/Vector.h"
#include "game/minigames/match3/board/CellComps.h"
#include "game/minigames/match3/board/CellGrid.h"
#include "game/minigames/match3/test/TestBoard.h"

namespace match3 {

namespace {

using testing::AllOf;
using testing::Contains;
using testing::ElementsAre;
using testing::Ge;
using testing::IsEmpty;
using testing::Le;
using testing::Not;
using Rows = std::vector<std::string>;

// Nine by nine without a match or a spawner, with these two pieces in the middle and to the right of it.
Rows FieldWith(char middle, char right) {
  // Nine signs and the eight spaces between them, so column x is at index 2x.
  Rows rows(9, std::string(17, ' '));
  // The kind moves on by one from column to column and by two from row to row, so neighbours
  // always differ. For i = 10, row 1 and column 1, it is (1 + 2) % 5 = 3, an s.
  for (int i = 0; i < 81; ++i) rows[i / 9][i % 9 * 2] = "bcesp"[(i % 9 + i / 9 * 2) % 5];
  rows[4][8] = middle;
  rows[4][10] = right;
  return rows;
}

// Keeps all chips from falling, so that nothing but a bonus takes any.
void PinChips(TestBoard& board) {
  for (Cell* cell : board.Board().Grid.GetActiveCells()) {
    // Bonuses are left free here; their own systems take hold of them as they go off.
    if (!board.Board().IsActivatable(cell->ChipEntity)) board.Parts().Holding->Hold(cell->ChipEntity);
  }
}

TEST(Match3Bonuses, EachAndEachPairTakeTheirChips) {
  struct Case {
    char First, Second;
    // A case that names one number wants exactly that many; two numbers give a range.
    int Least, Most = Least;
  };
  // A bonus beside an ordinary chip is tapped. A pair meets in the middle, and leaves the cell beside it empty.
  const Case cases[] = {{'-', 'd', 9},      {'|', 'd', 9},      {'*', 'd', 21},     {'>', 'd', 6},
                        {'@', 'd', 17},     {'-', '|', 17},     {'*', '*', 45},     {'*', '-', 45},
                        {'>', '>', 8},      {'@', '@', 81},     {'>', '*', 13, 26}, {'>', '|', 11, 14},
                        {'@', '>', 30, 34}, {'@', '-', 50, 81}, {'*', '@', 70, 81}};
  // A cross takes 9 + 9 - 1 = 17 cells. A tapped cube also takes 17: itself and the sixteen chips
  // of the most numerous kind.
  for (auto [first, second, least, most] : cases) {
    SCOPED_TRACE(fmt::format("{} with {}", first, second));
    TestBoard board(FieldWith(first, second));
    PinChips(board);
    second == 'd' ? board.SetOff({4, 4}) : board.Swipe({5, 4}, {4, 4});
    // No shuffle is asked for meanwhile.
    board.Channels().IsBoosterMode->Set(true);
    // A fixed span of 100 * 0.05 = 5 seconds.
    for (int i = 0; i < 100; ++i) board.Game.Frame(0.05f);
    EXPECT_THAT(81 - board.ChipCount(), AllOf(Ge(least), Le(most)));
    EXPECT_EQ(board.MovesMade, 1);
  }
}

TEST(Match3Bonuses, SetEachOtherOffAndPassNutsAndCanistersBy) {
  TestBoard board({"- b 4 C _ c * _ _ _", "_ _ _ 4 _ _ e s p d"});
  board.SetOff({0, 1});
  EXPECT_THAT(board.Settle(), IsEmpty());
  // The rocket runs along the top row past the C and reaches the bomb in column 6. That one's
  // square ends at column 8, so the d in column 9 stays.
  EXPECT_THAT(board.Rows(), ElementsAre(". . 1 C _ . . _ _ _", "_ _ _ 1 _ _ . . . d"));
}

TEST(Match3Bonuses, ACubeTakesTheKindItIsSwappedWithOrElseWhatTheGoalsNeed) {
  const std::tuple<std::optional<IntVec2>, std::string, std::string> cases[] = {
      {IntVec2(1, 1), "", ". . b e b . b e _"},
      {std::nullopt, "", "C . c . e . c . e"},
      {std::nullopt, "Egg", "C . c b . b c b ."}};
  // Without a partner or a goal the three b outnumber two c and two e, so they go. With Egg as the
  // goal the two e go, though there are more b.
  for (auto& [partner, goal, expected] : cases) {
    // The canister stands on something, or it would leave.
    TestBoard board({partner ? "@ c b e b c b e _" : "C @ c b e b c b e", "4 _ _ _ _ _ _ _ _"});
    board.Channels().TargetsIndex.insert(goal);
    if (partner) {
      board.Swipe({0, 1}, *partner);
    } else {
      // A canister is no partner.
      board.Swipe({1, 1}, {0, 1});
      board.Settle();
      board.SetOff({1, 1});
    }
    EXPECT_THAT(board.Settle(), IsEmpty());
    EXPECT_EQ(board.Rows().front(), expected);
    // Where there is no partner, the tap is the one move, so the swipe against the canister must
    // not have cost any.
    EXPECT_EQ(board.MovesMade, 1);
  }
}

TEST(Match3Bonuses, AnAirplaneFindsTheGoalHoweverLongTheFramesAre) {
  for (float frame : {1 / 60.0f, 0.3f}) {
    TestBoard board({"> b c e s p d b"});
    board.SetOff({0, 0});
    EXPECT_THAT(board.Settle(frame), IsEmpty());
    // The start takes the b next to it and the flight the d in column 6. The b at the end has to
    // stay.
    EXPECT_THAT(board.Rows(), ElementsAre(". . c e s p . b"));
  }
}

TEST(Match3Bonuses, EachRocketThatIsDroppedOnTheSameNutGoesOff) {
  TestBoard board({"_ _ _ bT2 _ _ _", "> | _ 4 _ > |"});
  // Each round swaps an airplane with the rocket next to it, the second pair after the first has
  // settled.
  for (int x : {0, 5}) {
    board.Swipe({x, 0}, {x + 1, 0});
    EXPECT_THAT(board.Settle(0.05f), IsEmpty());
  }
  EXPECT_EQ(board.RowsWithObstacles().front(), "_ _ _ b _ _ _");
}

TEST(Match3Bonuses, ABombIsSpentAlsoWhenItIsCoveredMeanwhileAndCannotBeTappedUnderCover) {
  TestBoard board({"* b c e s *"});
  auto cover = [&](int layers) {
    for (int x : {0, 5}) {
      auto cell = board.Board().Grid.CellEntityAt({x, 0});
      // One layer covers both ends of the row, and none uncovers them again.
      board.Channels().BlockersStatusChanged->Execute(cell, CellBlockerType::Infection, layers);
    }
  };
  board.SetOff({0, 0});
  cover(1);
  board.SetOff({5, 0});
  board.Game.Run(1);
  cover(0);
  EXPECT_THAT(board.Settle(), IsEmpty());
  // The first bomb took b and c, two columns to its right, although it was covered by then. Had
  // the second gone off too, e and s would be missing.
  EXPECT_THAT(board.Rows(), ElementsAre(". . . e s *"));
}

TEST(Match3Bonuses, ARocketLetsGoOfAChipThatWasSwappedOutOfItsLine) {
  TestBoard board({"_ _ _ _ _ c", "- b s p e d"});
  board.Tap({0, 0});
  // The swap is asked for between the two taps and takes the d out of the bottom row, up to where
  // the c was. Having left the line, it must not be destroyed.
  board.Parts().SwapTrack->Request({5, 0}, {5, 1}, true);
  board.Tap({0, 0});
  EXPECT_THAT(board.Settle(), IsEmpty());
  EXPECT_THAT(board.Destroyed, Not(Contains("Duck")));
}

}  // namespace
}  // namespace match3
