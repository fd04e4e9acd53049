/*
 * Plays small boards through swipes and waiting, and compares what is left with what the rules of
 * matching, hints and shuffles demand. A board is written as rows of text with the top one first,
 * while coordinates count from the lower left, so {2, 0} is the third cell of the last row. The
 * tests of hints and shuffles depend on game time, which they move on by hand.
 */
#include <gmock/gmock.h>

#include "engine/input/Input.h"
#include "engine/math/Vector.h"
#include "game/minigames/match3/board/BoardEvents.h"
#include "game/minigames/match3/board/CellComps.h"
#include "game/minigames/match3/board/CellGrid.h"
#include "game/minigames/match3/board/ChipComps.h"
#include "game/minigames/match3/test/TestBoard.h"
#include "game/minigames/match3/views/ChipView.h"

namespace match3 {

namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::PrintToString;
using Rows = std::vector<std::string>;

TEST(Match3Matching, TheBestShapeLeavesItsBonusWhereTheChipWasMovedTo) {
  struct Case {
    Rows Before;
    IntVec2 From, To;
    std::string Floor;
  };
  // In turn: five in a row, four in a row, a row and a column that cross, four in a column, and a
  // square. In the fourth the bonus is made at {1, 1} and then falls to the floor.
  const Case cases[] = {
      {{"_ _ b _ _", "b b c b b"}, {2, 1}, {2, 0}, ". . @ c ."},
      {{"_ b _ _", "b c b b"}, {1, 1}, {1, 0}, ". | c ."},
      {{"_ b _ _", "_ b _ _", "b c b b"}, {0, 0}, {1, 0}, "c * . ."},
      {{"_ b", "_ b", "b c", "_ b"}, {0, 1}, {1, 1}, "_ -"},
      {{"_ b b", "b c b"}, {0, 0}, {1, 0}, "c > ."},
  };
  for (auto& [before, from, to, floor] : cases) {
    TestBoard board(before);
    board.Swipe(from, to);
    EXPECT_THAT(board.Settle(), IsEmpty());
    EXPECT_EQ(board.Rows().back(), floor);
  }
}

TEST(Match3Matching, TapeLosesALayerInPlaceOfItsChipAndStoneKeepsOutOfMatches) {
  // The swipe would give `b b b c`. Under tape the first chip completes the three and stays, a
  // strip poorer; under stone it doesn't count, two are too few, and the row ends as it began.
  for (auto [before, after] : {std::pair("bT2 b c b", "bT1 . . c"), {"bS1 b c b", "bS1 b c b"}}) {
    TestBoard board({before});
    board.Swipe({3, 0}, {2, 0});
    EXPECT_THAT(board.Settle(), IsEmpty());
    EXPECT_THAT(board.RowsWithObstacles(), ElementsAre(after));
  }
}

TEST(Match3Matching, TheHintPulsesTheChipsOfAMove) {
  TestBoard board({"b b c b"});
  auto pulsesAfter = [&](float seconds) {
    board.Game.Run(seconds);
    std::vector<bool> pulses;
    for (Cell* cell : board.Board().Grid.GetActiveCells()) {
      Ref<ChipView> view = board.Board().World.GetComp<ChipRefactorComp>(cell->ChipEntity).View;
      pulses.push_back(view->GetTransform().LocalScale().x > 1.1f);
    }
    return pulses;
  };
  // The move is the last chip going left, so the `c` it trades places with stays still. The looks
  // are at 3.25, 4.25 and 6.25 seconds: in a hint, between two, and in the next.
  EXPECT_THAT(pulsesAfter(3.25f), ElementsAre(true, true, false, true));
  EXPECT_THAT(pulsesAfter(1), ElementsAre(false, false, false, false));
  EXPECT_THAT(pulsesAfter(2), ElementsAre(true, true, false, true));
}

TEST(Match3Matching, AStuckBoardIsShuffledOrRecolouredUntilThereIsAMove) {
  // The first two boards have three chips of a kind and need only a new order. Two pairs need a
  // new colour as well. Three cells in a row can't hold a move at all.
  const Rows stuck[] = {{"b c e s", "e s b c", "b c e s"}, {"b c e b b"}, {"b b c c"}, {"b c e"}};
  for (auto& rows : stuck) {
    for (int seed : {1, 2, 3}) {
      TestBoard board(rows, {.Seed = seed});
      ASSERT_THAT(board.Moves(), IsEmpty());
      for (int i = 0; i < 62; ++i) board.Game.Frame(0.1f);
      EXPECT_GT(board.Channels().ShufflesCount->Value(), 0);
      EXPECT_THAT(board.Settle(0.1f), IsEmpty());
      bool isHopeless = board.ChipCount() == 3;
      EXPECT_EQ(board.Moves().empty(), isHopeless) << PrintToString(board.Rows());
      // No end is announced while there is a move to make; the hopeless board gets one, a loss.
      EXPECT_EQ(board.Ends, std::vector<bool>(isHopeless, false));
    }
  }
}

TEST(Match3Matching, NoShuffleComesWhileTheOnlyMoveIsMadeNorAfterTheEnd) {
  TestBoard board({"b b c b"}, {.Goals = {{TaskType::TennisBall, 3}}});
  // These frames make 5.8 seconds, and the long one of the swipe carries the clock to 6.1.
  for (int i = 0; i < 58; ++i) board.Game.Frame(0.1f);
  board.Game.Press(board.OnScreen({3, 0}));
  // The second hint is due in the frame of the swipe.
  The<Input>().Move(0, board.OnScreen({2, 0}));
  board.Game.Frame(0.3f);
  board.Game.Release();

  for (int i = 0; i < 60; ++i) board.Game.Frame(0.1f);
  EXPECT_THAT(board.Ends, ElementsAre(true));
  EXPECT_EQ(board.Channels().ShufflesCount->Value(), 0);
}

TEST(Match3Matching, AChipThatIsTiedDownIsNoMoveButAFreeBonusIs) {
  for (auto [rows, shuffles] : {std::pair(Rows{"b b c b e"}, true), std::pair(Rows{"b b c b *"}, false)}) {
    TestBoard board(rows);
    // Ties down the chip that the only move needs. The `e` beside it is no help, but the `*` can
    // still be used, so no shuffle may come.
    board.Channels().BlockersStatusChanged->Execute(board.Board().Grid.CellEntityAt({3, 0}), CellBlockerType::Tape, 1);
    for (int i = 0; i < 62; ++i) board.Game.Frame(0.1f);
    EXPECT_EQ(board.Channels().ShufflesCount->Value() > 0, shuffles);
  }
}

}  // namespace
}  // namespace match3
