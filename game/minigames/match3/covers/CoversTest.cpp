/*
 * Plays short moves on boards written as rows of text, and compares the rows, marks and pictures
 * that are left. In the rows `I` stands for infection and `K` for carpet. Most cases start with `b
 * c b b`, where the swap makes a match of the last three.
 */
#include <gmock/gmock.h>

#include "engine/math/Vector.h"
#include "game/minigames/match3/board/CellComps.h"
#include "game/minigames/match3/test/TestBoard.h"

namespace match3 {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using Rows = std::vector<std::string>;

// Swaps the first two chips of the lowest row.
Rows AfterSwap(TestBoard& board) {
  board.Swipe({0, 0}, {1, 0});
  EXPECT_THAT(board.Settle(0.05f), IsEmpty());
  return board.RowsWithObstacles();
}

// Each row that grows has a single best target, since the choice among equals is random. The `1`
// loses to `s` and to `*`, but wins over `sW1`, whose cell is blocked.
TEST(Match3Infection, GrowsAfterATurnWithoutACureToWhatItLikesBest) {
  const std::pair<std::string, std::string> cases[] = {
      {"b c b b _ 1 eI s", "c . . . _ 1 eI sI"},
      {"b c b b _ 1 eI * d", "c . . . _ 1 eI *I d"},
      {"b c b b _ 1 eI sW1", "c . . . _ 1I eI sW1"},
      {"b c b b _ . eI _", "c . . . _ . eI _"},
      // One cure anywhere keeps all of it still.
      {"b c b b eI _ sI p", "c . . . e _ sI p"},
      {"- c eI sI p", ". . e s ."},
      // A swap that goes back is no turn.
      {"b c _ eI s", "b c _ eI s"},
  };
  for (auto& [row, expected] : cases) {
    TestBoard board({row});
    EXPECT_THAT(AfterSwap(board), ElementsAre(expected));
    auto& world = board.Board().World;
    EXPECT_EQ(world.Filter<OnBoardLevelTaskMark>().Count(), std::ranges::count(expected, 'I'));
  }
}

// The cure at 5 comes before the swap, so it does not count for that turn and `p` is taken. The
// one side piece joins the two infected neighbours.
TEST(Match3Infection, IsNotHeldBackByACureBetweenTurns) {
  TestBoard board({"b c b b _ eI _ sI p"});
  board.Channels().EraserAffectedCell->Execute({5, 0});
  EXPECT_THAT(AfterSwap(board), ElementsAre("c . . . _ e _ sI pI"));
  EXPECT_THAT(board.Pictures("pictures/match3/obstacles/infection-"), Contains("side").Times(1));
}

// Ending the turn before the blast would let `sI` spread to `p`.
TEST(Match3Infection, WaitsForAPairOfBombsToGoOff) {
  TestBoard board({"* * _ eI _ _ sI p"});
  EXPECT_THAT(AfterSwap(board), ElementsAre(". . _ e _ _ sI p"));
}

// In the first row the match covers cells 1 to 3 and the carpet lies on 0, so touching is not
// enough: the match must include a carpeted cell.
TEST(Match3Carpet, IsCarriedOnByWhatTouchesIt) {
  const std::pair<std::string, std::string> cases[] = {
      {"bK c b b", "cK . . ."},
      {"b c bK b e", "c .K .K .K e"},
      {"b c bK bU2", "c .K .K .U1"},
      {"b cK b bT1", "c .K .K b"},
      // A bonus takes it along from the cell it is swapped out of.
      {"*K c e sS2 p", ".K .K .K sS1 p"},
      {"* c eK s", ". . .K ."},
      // So does a pair, whichever of the two stands on it.
      {"*K * c e", ".K .K .K .K"},
      {"* *K c e", ".K .K .K .K"},
      {"@K c e c", ".K .K e .K"},
      {"- c e sK p _ dW2 b", ". . . .K .K _ dW1 .K"},
  };
  for (auto& [row, expected] : cases) {
    TestBoard board({row});
    EXPECT_THAT(AfterSwap(board), ElementsAre(expected));
  }
}

// Three cells in an L have two joints and a nook; a full square has four joints and a corner.
TEST(Match3Carpet, RoundsAnInnerCornerUntilTheFourthCellIsLaid) {
  TestBoard board({"bK c", "eK sK"});
  auto shown = [&](std::string part) { return board.Pictures("pictures/match3/obstacles/carpet-" + part).size(); };
  EXPECT_EQ(std::tuple(shown("cell"), shown("side"), shown("nook"), shown("corner")), std::tuple(3, 2, 1, 0));

  board.Channels().BombAffectedCell->Execute({0, 0}, {1, 1});
  EXPECT_EQ(board.Channels().CarpetCellsCount->Value(), 4);
  // The fourth cell is counted already, but its picture waits for the delay.
  EXPECT_EQ(shown("corner"), 0);
  board.Game.Run(0.5f);
  EXPECT_EQ(std::tuple(shown("cell"), shown("side"), shown("nook"), shown("corner")), std::tuple(4, 4, 0, 1));
}

}  // namespace
}  // namespace match3
