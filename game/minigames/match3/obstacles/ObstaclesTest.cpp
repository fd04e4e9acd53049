/*
 * Checks how obstacles, nuts and canisters answer to matches, bonuses and the eraser. In the rows
 * a letter after a chip names what lies on its cell, and the digit behind it counts the layers.
 * `Erase` sends a single hit and lets the board settle, which makes it the step by which most of
 * the longer tests go forward.
 */
#include <gmock/gmock.h>

#include "engine/math/Vector.h"
#include "game/minigames/match3/board/CellComps.h"
#include "game/minigames/match3/board/ChipComps.h"
#include "game/minigames/match3/obstacles/CanisterSystem.h"
#include "game/minigames/match3/test/TestBoard.h"

namespace match3 {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;
using Rows = std::vector<std::string>;

void Erase(TestBoard& board, IntVec2 cell) {
  board.Channels().EraserAffectedCell->Execute(cell);
  EXPECT_THAT(board.Settle(0.05f), IsEmpty());
}

// Tape and a single `W` let their chip into the match and keep it there, at the cost of a layer.
// Two layers of `W`, or any stone, keep it out, so the swap comes to nothing. `U` holds no chip:
// it loses a layer under each chip that is matched, but the `c` swapped onto the last cell leaves
// its coat alone.
TEST(Match3Obstacles, LoseLayersToMatchesEachInItsOwnWay) {
  // The last two chips of the lowest row are swapped.
  const std::pair<Rows, Rows> cases[] = {
      {{"bT2 b c b"}, {"bT1 . . c"}},
      {{"bT1 b c b"}, {"b . . c"}},
      {{"bW1 b c b"}, {"b . . c"}},
      {{"bW2 b c b"}, {"bW2 b c b"}},
      {{"bS1 b c b"}, {"bS1 b c b"}},
      {{"b b cT1 b"}, {"b b cT1 b"}},
      {{"bU2 bU1 c bU1"}, {".U1 . . cU1"}},
      // Only stone feels a match beside it.
      {{"eS3 sT1 eW1 sS1", "b b c b"}, {"eS2 sT1 eW1 sS1", ". . . c"}},
      {{"ES1 b b c b"}, {". . . . c"}},
      {{"eS1 b b c b"}, {"e . . . c"}},
  };
  for (auto& [rows, expected] : cases) {
    TestBoard board(rows);
    int last = board.Board().Grid.Size().x - 1;
    board.Swipe({last, 0}, {last - 1, 0});
    EXPECT_THAT(board.Settle(0.05f), IsEmpty());
    EXPECT_EQ(board.RowsWithObstacles(), expected);
  }
}

// A chip outlives the hit that frees it, so `bS1` becomes `b` while the bare `b` goes. A coat
// under a nut is spared until the nut breaks: `1U1` ends empty, `2U1` as `1U1`. The `>` takes both
// layers of its neighbour, and a bonus under tape can't be set off.
TEST(Match3Obstacles, TakeTheHitOfABonusInPlaceOfTheirChips) {
  // The bonus in the first cell is set off.
  const std::pair<std::string, std::string> cases[] = {
      {"- bS1 cT1 eW1 sS3 pT2 dW2 b", ". b c e sS2 pT1 dW1 ."},
      {"- bU2 .U2 1U1 2U1 ES2", ". .U1 .U1 . 1U1 ES1"},
      {"* bS2 cT1 eW1", ". bS1 c eW1"},
      {"@ bS2 bT1 bW2 bU2", ". bS1 b bW1 .U1"},
      {">U2 bW2", ".U1 b"},
      {"-T1 b", "-T1 b"},
  };
  for (auto& [row, expected] : cases) {
    TestBoard board({row});
    board.SetOff({0, 0});
    EXPECT_THAT(board.Settle(0.05f), IsEmpty());
    EXPECT_THAT(board.RowsWithObstacles(), ElementsAre(expected));
  }
}

TEST(Match3Obstacles, StuccoLosesTwoCoatsUnderAChipThatACubeTurnsIntoABonus) {
  for (char partner : {'|', '*', '>'}) {
    // The gap keeps the chip away from the swipe, and both its coats must still be gone at the
    // end.
    TestBoard board({fmt::format("@ {} _ _ _ bU2", partner)});
    board.Swipe({1, 0}, {0, 0});
    EXPECT_THAT(board.Settle(0.05f), IsEmpty());
    EXPECT_THAT(board.RowsWithObstacles(), ElementsAre(". . _ _ _ .")) << partner;
  }
}

TEST(Match3Obstacles, StoneShowsItsLayersAndJoinsItsNeighbours) {
  TestBoard board({"bS3 cS2", "eS1 sS1"});
  auto shown = [&] { return board.Pictures("pictures/match3/obstacles/stone-"); };
  // Four cells with their numbers, and a side for each of the four edges between them.
  EXPECT_THAT(shown(), ElementsAre("1", "1", "2", "3", "side", "side", "side", "side"));

  // Each hit of a frame counts, and one too many does nothing.
  for (IntVec2 cell : {IntVec2(0, 1), IntVec2(0, 1), IntVec2(0, 0)}) board.Channels().EraserAffectedCell->Execute(cell);
  // The second hit on this cell in the same frame. The first takes its only layer, and this one
  // must spare the `e` beneath. With the cell bare, two of the four sides go.
  Erase(board, {0, 0});
  EXPECT_THAT(board.RowsWithObstacles(), ElementsAre("bS1 cS2", "e sS1"));
  EXPECT_THAT(shown(), ElementsAre("1", "1", "2", "side", "side"));
}

TEST(Match3Obstacles, TapeCountsForItsGoalUntilItsLastStripIsGone) {
  TestBoard board({"bT2 cT1 eW1"});
  auto& counted = board.Board().World.Filter<OnBoardLevelTaskMark>();
  Erase(board, {0, 0});
  // Cells are counted, not strips, and `W` isn't tape, so two strips on the first cell and one on
  // the second make 2.
  EXPECT_EQ(counted.Count(), 2);
  Erase(board, {0, 0});
  EXPECT_EQ(counted.Count(), 1);
}

TEST(Match3Nuts, CrackOneHitAtATimeUnlessTheyAreShielded) {
  TestBoard board({"3T1 4"});
  auto shown = [&] {
    board.Game.Run(0.3f);
    return board.Pictures("pictures/match3/nut");
  };
  // The first hit takes the tape and leaves the nut at 3, so it needs four hits in all.
  for (std::string left : {"-3", "-2", "-1"}) {
    Erase(board, {0, 0});
    EXPECT_THAT(shown(), ElementsAre("", left));
  }
  Erase(board, {0, 0});
  EXPECT_THAT(shown(), ElementsAre(""));
  EXPECT_THAT(board.Destroyed, ElementsAre("Nut"));
}

TEST(Match3Canisters, LeaveOnlyFromWhereNothingFallsFurther) {
  // The canister has to go down to {0, 1}, through the portal there to {2, 2}, and on down to {2,
  // 0}. It waits above whatever is in its way, and each hit below clears one step.
  TestBoard board({"CU2 _ .]a", "b[a _ eT1", "_ _ cU1"});
  // A hit scrapes the stucco under it, and leaves it alone.
  Erase(board, {0, 2});
  EXPECT_THAT(board.RowsWithObstacles(), ElementsAre(".U1 _ b", "C _ eT1", "_ _ cU1"));

  Erase(board, {2, 2});
  Erase(board, {2, 1});
  Erase(board, {2, 1});
  // Two of the canister's checks fit into this second, and it must outlast them, since there is
  // still a chip below it.
  board.Game.Run(1);
  EXPECT_THAT(board.Rows(), ElementsAre(". _ .", ". _ C", "_ _ c"));
  Erase(board, {2, 0});
  EXPECT_THAT(board.Destroyed, ElementsAre("Ball", "Egg", "Candy", "Canister"));
}

TEST(Match3Canisters, ScrapeNothingAndDoNotWaitAfterTheLastMove) {
  // With gravity to the right the canister starts where its way ends. The coat must survive both
  // its leaving and the arrival of the `b`.
  TestBoard board({"b CU1"}, {.Gravity = "Right"});
  board.Settle();
  EXPECT_THAT(board.RowsWithObstacles(), ElementsAre(". bU1"));

  board.Board().ChangeChipVariant({1, 0}, board.Parts().Game->FindVariant("Canister"));
  board.Board().World.AddComp(board.Board().Grid.ChipAt({1, 0}), CanisterMark());
  board.Channels().MovesAvailable->Set(0);
  // Much shorter than the half second between checks, which doesn't apply when no moves are left.
  board.Game.Run(0.05f);
  EXPECT_THAT(board.Destroyed, ElementsAre("Canister", "Canister"));
}

TEST(Match3Canisters, LeaveOnlyOnceTheyHaveLandedAlsoAfterTheLastMove) {
  TestBoard board({"C", ".", "."});
  board.Channels().MovesAvailable->Set(0);
  Ref<ChipView> view;
  for (auto chip : board.Board().World.Filter<CanisterMark>()) {
    view = board.Board().World.GetComp<ChipRefactorComp>(chip).View;
  }
  // Stops at the first frame in which the canister is hidden. Its height then tells whether it had
  // landed; it starts at 2.
  for (int frame = 0; frame < 100 && view->Owner().IsActive(); ++frame) board.Game.Frame();
  EXPECT_FALSE(view->Owner().IsActive());
  EXPECT_NEAR(view->GetTransform().Position().y, 0, 0.1f);
}

TEST(Match3Canisters, TellTheirWayThroughPortals) {
  TestBoard board({"b! c]a", "e[a s", "_ p", "d _", "b c"});
  auto canisters = AddTo(board.Game, New<CanisterSystem>(board.Parts()));
  // The entry at {0, 3} leads to {1, 4}, and the way ends above the gap at {1, 1}. From {0, 0} the
  // first step already leaves the board.
  EXPECT_THAT(canisters->TraceCanisterPath({0, 4}, 100),
              ElementsAre(IntVec2(0, 3), IntVec2(1, 4), IntVec2(1, 3), IntVec2(1, 2)));
  EXPECT_THAT(canisters->TraceCanisterPath({0, 4}, 2), SizeIs(2));
  EXPECT_THAT(canisters->TraceCanisterPath({0, 0}, 100), IsEmpty());
}

}  // namespace
}  // namespace match3
