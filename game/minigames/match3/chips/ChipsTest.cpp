/*
 * Plays small boards written as rows of text, the top row first, while cells are addressed from
 * the lower left. The tests cover falling, portals, swaps and the bag of new chips, and compare
 * the rows once the board has settled or after a set time.
 */
#include <gmock/gmock.h>

#include "engine/math/Vector.h"
#include "game/minigames/match3/test/TestBoard.h"

namespace match3 {

namespace {

using testing::AnyOf;
using testing::Contains;
using testing::Each;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;
using Rows = std::vector<std::string>;

// In the second case nothing can drop into the lower right cell, as there is no cell above it, so
// `b` slides in. In the third `e` stands above that cell and falls, and `b` stays. In the fourth
// both lower corners are open, and the right one wins.
TEST(Match3Chips, FallStraightAndSlideOnlyWhereNothingElseWillCome) {
  const std::tuple<Rows, std::string, Rows> cases[] = {
      {{"b c", ". .", "e ."}, "Down", {". .", "b .", "e c"}},
      {{"b _", "c ."}, "Down", {". _", "c b"}},
      {{"b e", "c ."}, "Down", {"b .", "c e"}},
      {{"_ b _", ". _ ."}, "Down", {"_ . _", ". _ b"}},
      {{"b c .", "e . ."}, "Right", {". b c", ". . e"}},
      {{". .", "b c"}, "Up", {"b c", ". ."}},
  };
  for (auto& [rows, gravity, expected] : cases) {
    TestBoard board(rows, {.Gravity = gravity});
    EXPECT_THAT(board.Settle(), IsEmpty());
    EXPECT_EQ(board.Rows(), expected);
  }
}

TEST(Match3Chips, GoThroughPortalsButStayWhileTheyAreBlockedOrHeld) {
  TestBoard board({"b[a _ .]a _ cT2 _ e", "_ _ d _ p _ p"});
  auto& grid = board.Board().Grid;
  auto egg = grid.ChipAt({6, 1});
  board.Parts().Holding->Hold(egg);
  board.Parts().Holding->Hold(egg);
  // Two holds and one release leave the egg held, so it stays up although the cell below it is
  // empty.
  board.Parts().Holding->Release(egg);
  for (int x : {4, 6}) board.Channels().EraserAffectedCell->Execute({x, 0});
  board.Channels().EraserAffectedCell->Execute({4, 1});
  board.Game.Run(1);
  EXPECT_THAT(board.Rows(), ElementsAre(". _ b _ c _ e", "_ _ d _ . _ ."));

  // The second hit on this cell: after the first, `c` was still tied down, and now it falls.
  board.Channels().EraserAffectedCell->Execute({4, 1});
  board.Parts().Holding->Release(egg);
  EXPECT_THAT(board.Settle(), IsEmpty());
  EXPECT_THAT(board.Rows(), ElementsAre(". _ b _ . _ .", "_ _ d _ c _ e"));
}

TEST(Match3Chips, ASwapThatMatchesNothingGoesBackAndCostsNothing) {
  Rows rows{"b c b", "e b s"};
  TestBoard board(rows);
  board.Swipe({0, 0}, {1, 0});
  board.Game.Run(0.2f);
  // The chips do trade places before the swap is judged, so this state is seen for a while even
  // when they go back.
  EXPECT_EQ(board.Rows()[1], "b e s");
  EXPECT_THAT(board.Settle(), IsEmpty());
  EXPECT_EQ(board.Rows(), rows);
  EXPECT_EQ(board.MovesMade, 0);

  board.Tap({1, 0});
  EXPECT_EQ(board.Channels().SelectedCell->Value(), IntVec2(1, 0));
  // Lifts the `b` between the two others, so the top row becomes `b b b` and goes, which makes the
  // move count.
  board.Tap({1, 1});
  EXPECT_THAT(board.Settle(), IsEmpty());
  EXPECT_THAT(board.Rows(), ElementsAre(". . .", "e c s"));
  EXPECT_EQ(board.MovesMade, 1);
}

TEST(Match3Chips, ComeFromTheBagByTheirWeights) {
  TestBoard board({".!"}, {.Bag = "b3 e"});
  for (int i = 0; i < 39; ++i) {
    board.Game.Run(0.1f);
    board.Channels().EraserAffectedCell->Execute({0, 0});
  }
  board.Game.Frame();
  board.Game.Frame();
  EXPECT_THAT(board.Destroyed, SizeIs(39));
  // The bag holds four chips, one of them an egg. The first draw skips the first place, so the
  // first bag gives 3 chips and nine more give 36, which makes 39. That is nine eggs, and a tenth
  // unless the skipped chip was the egg.
  EXPECT_THAT(board.Destroyed, Contains("Egg").Times(AnyOf(9, 10)));
  EXPECT_THAT(board.Destroyed, Each(AnyOf("Ball", "Egg")));
}

}  // namespace
}  // namespace match3
