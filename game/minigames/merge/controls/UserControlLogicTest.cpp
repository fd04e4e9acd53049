/*
 * Plays taps and swipes on small written boards and compares the rows, the selection and the
 * synced actions afterwards. `TouchedBoard` lets screen and board share their units, so a test can
 * name cells; x counts from the left and y from the bottom row. Items have ids in reading order,
 * from the top row down, which is why the tests can tell them apart by number.
 */
#include "game/minigames/merge/controls/UserControlLogic.h"

#include "game/minigames/merge/actions/SellItemGameActionLogic.h"
#include "game/minigames/merge/hints/TimeBoosterHintLogic.h"
#include "game/minigames/merge/test/TestBoard.h"

namespace minigames::merge {

namespace {

using namespace std::chrono_literals;
using testing::ElementsAre;

// A board under a finger. Its cells are as large as the units of the screen.
struct TouchedBoard : TestBoard {
  explicit TouchedBoard(const std::vector<std::string>& rows) : TestBoard(rows) {}

  // Half a unit more leads from the corner of a cell to its middle.
  void Tap(int x, int y) { Controls->Tap(Vec2(x, y) + 0.5f); }
  void Drag(Vec2 from, Vec2 to) {
    Controls->Down(from + 0.5f);
    Controls->Drag(to + 0.5f);
    Controls->Up(to + 0.5f);
  }
  int Selected() const {
    auto& item = Parts().Channels->SelectedItem->Value();
    return item ? item->Id() : 0;
  }

  Ref<OrderEntity> OrderBeside;
  Ref<TimeBoosterHintLogic> BoosterHint =
      New<TimeBoosterHintLogic>({.Board = Parts().Board, .Channels = Parts().Channels});
  Ref<UserControlLogic> Controls = New<UserControlLogic>({
      .Rules = Rules,
      .ScreenPosToPlace = [](Vec2 position) { return position; },
      .ScreenPosToOrder = [this](Vec2) { return OrderBeside; },
      .GetTimeBoosterAttractTarget = [this](Vec2 place,
                                            auto item) { return BoosterHint->GetBoosterAttractTarget(place, item); },
  });
};

}  // namespace

TEST(UserControlLogic, TheFirstTapSelectsAndTheNextOneUses) {
  TouchedBoard board({"ParkGen2 . (ParkGen2) [Tree1]"});
  board.Tap(0, 0);
  EXPECT_EQ(board.Selected(), 1);
  EXPECT_TRUE(board.Parts().Channels->SelectedGridItem->Value()->IsOnUserTap);
  EXPECT_THAT(board.Synced(), ElementsAre());
  board.Tap(0, 0);
  EXPECT_THAT(board.Rows(), ElementsAre("ParkGen2 Tree1 (ParkGen2) [Tree1]"));

  board.Tap(3, 0);
  EXPECT_EQ(board.Selected(), 1) << "What is hidden can't be taken";
  // The first tap selects the locked generator and the second one selects it again, so the synced
  // actions remain at the one from before.
  board.Tap(2, 0);
  board.Tap(2, 0);
  EXPECT_EQ(board.Selected(), 2);
  EXPECT_EQ(board.Synced().size(), 1) << "What is locked can't be used";
  board.HasFocus->Set(false);
  EXPECT_EQ(board.Selected(), 0);
}

TEST(UserControlLogic, AChestOpensBeforeItGives) {
  TouchedBoard board({"Chest ."});
  // One tap selects, one starts the opening and one comes too early, which syncs nothing more.
  for (int i = 0; i < 3; ++i) board.Tap(0, 0);
  EXPECT_THAT(board.Synced(), ElementsAre("ACTIVATE_ITEM (0, 0)#1-Chest 2025-06-11T09:00:00Z"));
  board.Wait(8h);
  board.Tap(0, 0);
  EXPECT_THAT(board.Rows(), ElementsAre("Chest Log1"));
}

TEST(UserControlLogic, WhatIsDroppedMergesSwapsOrMoves) {
  TouchedBoard board({".     Tree1 Tree2", "Tree1 Log1  (Tree3)"});
  board.Drag({0, 0}, {1, 0});
  EXPECT_THAT(board.Rows(), ElementsAre(". Tree1 Tree2", "Log1 Tree1 (Tree3)"));
  // Ends at (1.4, 1.3) on the screen, in the cell above, with enough overlap to merge.
  board.Drag({1, 0}, {0.9f, 0.8f});
  EXPECT_THAT(board.Rows(), ElementsAre(". Tree2 Tree2", "Log1 . (Tree3)")) << "It needn't be exact";
  // Five items were read from the rows, so the merged one is the sixth.
  EXPECT_EQ(board.Selected(), 6);
  // The first of these moves Tree2 down to an empty cell. The others change nothing: a locked item
  // is dragged, one is dropped on a locked item of another kind, and one is let go beside the
  // board.
  board.Drag({1, 1}, {1, 0});
  board.Drag({2, 0}, {0, 1});
  board.Drag({2, 1}, {2, 0});
  board.Drag({0, 0}, {9, 9});
  EXPECT_THAT(board.Rows(), ElementsAre(". . Tree2", "Log1 Tree2 (Tree3)"));
  EXPECT_EQ(board.Parts().Channels->DragData->Value(), std::nullopt);
}

TEST(UserControlLogic, ASwipeThatBeganElsewhereLeavesTheSelectedItemAlone) {
  TouchedBoard board({"Tree1 . Tree1 [Log1]"});
  board.Tap(0, 0);
  // Begins on the hidden item, so nothing is held, though Tree1 is still selected.
  board.Controls->Down({3.5f, 0.5f});
  board.Controls->Drag({2.5f, 0.5f});
  EXPECT_EQ(board.Parts().Channels->DragData->Value(), std::nullopt);
  board.Controls->Up({2.5f, 0.5f});
  // Begins beside the board and ends on an empty cell, where Tree1 would go if it counted as held.
  board.Drag({9, 9}, {1, 0});
  EXPECT_THAT(board.Rows(), ElementsAre("Tree1 . Tree1 [Log1]"));
  EXPECT_EQ(board.Selected(), 1);
}

TEST(UserControlLogic, AnItemCanBeSoldWithAnotherFinger) {
  TouchedBoard board({"Tree3 Log1"});
  board.Controls->Down({0.5f, 0.5f});
  board.Controls->Drag({1.5f, 0.5f});
  board.Rules->Sell->Execute(board.At({0, 0}));
  board.Controls->Up({1.5f, 0.5f});
  board.Game.Frame();
  EXPECT_THAT(board.Rows(), ElementsAre(". Log1"));
  // Nothing may hold on to the sold item, `_held` included.
  EXPECT_THAT(board.Game.Survivors(), ElementsAre());
}

TEST(UserControlLogic, AnOrderBesideTheBoardIsClaimedByATap) {
  TouchedBoard board({"Tree3"});
  board.OrderBeside = board.Order({"Tree3"}, {"Coins"});
  board.Parts().Channels->InputTapCells->Add(Coord(0, 0));
  board.Tap(0, 5);
  EXPECT_EQ(board.OrderBeside->State(), OrderProcessState::Processing) << "The tutorial wants something else";
  board.Parts().Channels->InputTapCells->Clear();
  board.Tap(0, 5);
  EXPECT_EQ(board.OrderBeside->State(), OrderProcessState::Ending);
}

TEST(UserControlLogic, TheTutorialAllowsOneMoveOnly) {
  TouchedBoard board({"Tree1 Tree1 Tree1"});
  auto& channels = *board.Parts().Channels;
  channels.InputDownCells->Add(Coord(0, 0));
  channels.InputUpCells->Add(Coord(1, 0));
  // The first swipe fails at its start and the second at its end.
  board.Drag({2, 0}, {1, 0});
  board.Drag({0, 0}, {2, 0});
  EXPECT_THAT(board.Rows(), ElementsAre("Tree1 Tree1 Tree1"));
  channels.LockUpInput->Set(true);
  board.Drag({0, 0}, {1, 0});
  EXPECT_THAT(board.Rows(), ElementsAre("Tree1 Tree1 Tree1"));
  channels.LockUpInput->Set(false);
  board.Drag({0, 0}, {1, 0});
  EXPECT_THAT(board.Rows(), ElementsAre(". Tree2 Tree1"));
}

TEST(TimeBoosterHintLogic, ABoosterPutBackFliesIntoWhatItPointsAt) {
  // The booster is item 1, and the generators are items 2 and 3, in columns 3 and 5.
  TouchedBoard board({"Speed . . ParkGen2:0 . ParkGen2:0"});
  auto& channels = *board.Parts().Channels;
  board.Controls->Down({0.5f, 0.5f});
  board.Controls->Drag({1.5f, 0.5f});
  EXPECT_EQ(channels.TimeBoosterHint->Value(), (TimeBoosterHintData{1, {2, 3}}));
  EXPECT_EQ(channels.BoosterTargetItem->Value(), 2);
  board.Controls->Drag({5, 0.5f});
  EXPECT_EQ(channels.BoosterTargetItem->Value(), 3);
  // Let go over its own cell, where it would otherwise stay, the booster goes to item 2, three
  // cells away.
  board.Controls->Drag({0.5f, 0.5f});
  board.Controls->Up({0.5f, 0.5f});
  EXPECT_THAT(board.Synced(), ElementsAre("APPLY_TO (0, 0)#1-Speed (3, 0)#2-ParkGen2"));
  EXPECT_EQ(channels.TimeBoosterHint->Value(), std::nullopt);
}

}  // namespace minigames::merge
