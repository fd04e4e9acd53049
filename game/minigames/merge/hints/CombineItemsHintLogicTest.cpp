/*
 * Runs a small board through game time and checks when a hint appears, which pair it names, and
 * how a selection and the lock hold it back.
 */
#include "game/minigames/merge/hints/CombineItemsHintLogic.h"

#include "game/minigames/merge/test/TestBoard.h"

namespace minigames::merge {

TEST(CombineItemsHintLogic, PointsOutOnePairAfterTheOtherWhileNothingHappens) {
  TestBoard board({"(Tree1) Tree1 Tree3 Tree3", "Log1 Log1 (Tree2) (Tree2)", "[ParkGen1] ParkGen1 . ."});
  auto& hint = *board.Parts().Channels->CombineHint;
  auto logic =
      New<CombineItemsHintLogic>({.Board = board.Parts().Board,
                                  .Channels = board.Parts().Channels,
                                  .Config = {.HintShowPeriodMs = 5000, .HintLoopDurationSec = 1, .HintLoopsCount = 2}});

  // The wait is 5 seconds, so 4.9 shows nothing and 5.1 does. After that a pair's turn lasts 1 * 2
  // = 2 seconds.
  board.Game.Run(4.9f);
  EXPECT_EQ(hint.Value(), std::nullopt);
  board.Game.Run(0.2f);
  EXPECT_EQ(hint.Value(), (CombineHintData{2, 1})) << "The first one must be free to move";
  board.Game.Run(2);
  EXPECT_EQ(hint.Value(), (CombineHintData{5, 6}));
  board.Game.Run(2);
  EXPECT_EQ(hint.Value(), (CombineHintData{2, 1})) << "No others can be merged";

  board.Parts().Selection->SelectItem(board.At({0, 1}));
  EXPECT_EQ(hint.Value(), std::nullopt);
  board.Game.Run(4.9f);
  EXPECT_EQ(hint.Value(), std::nullopt);
  // The hint was due in 0.1 seconds, so its timer runs out under the lock.
  board.Parts().Channels->CombineHintIsLocked->Set(true);
  board.Game.Run(10);
  EXPECT_EQ(hint.Value(), std::nullopt);
  board.Parts().Channels->CombineHintIsLocked->Set(false);
  // Unlocking waits one turn of 2 seconds, not 5, and the search goes on behind the trees.
  board.Game.Run(2.1f);
  EXPECT_EQ(hint.Value(), (CombineHintData{5, 6}));
}

}  // namespace minigames::merge
