/*
 * Plays small boards drawn as text and compares how they look once the falling is over. A dot is a
 * free cell, an underscore is no cell at all, and a letter is a piece. The tests cover the ways
 * down, portals, matches on landing, seeded refills, the Settled signal and the memory used at
 * rest.
 */
#include "game/minigames/match3earlier/falling/Falling.h"

#include <gmock/gmock.h>

#include "engine/test/Allocations.h"
#include "game/minigames/match3earlier/test/TestBoard.h"

namespace minigames::match3earlier {

namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using Rows = std::vector<std::string>;

// In the first case c drops two cells to the bottom. That leaves a gap beside e which nothing
// above can fill, so b slips into it sideways. In the second case both sides are open and b takes
// the left.
TEST(EarlierMatch3Falling, PiecesFallDownAndIntoWhatNothingElseFills) {
  const std::pair<Rows, Rows> cases[] = {
      {{"b c", "e .", "s ."}, {". .", "e b", "s c"}},
      {{"_ b _", ". _ ."}, {"_ . _", "b _ ."}},
      {{"b _", "_ ."}, {". _", "_ b"}},
      // A blocker keeps its piece in and others out, and the board rests all the same.
      {{"bS1", "."}, {"b", "."}},
      {{"b _", "_ .S1"}, {"b _", "_ ."}},
      // A free egg goes at once.
      {{"E b"}, {". b"}},
      // Through a portal, and out of the first free exit.
      {{"b _ .]a", ".[a _ ."}, {". _ .", ". _ b"}},
      {{"b[a[b _ c]a _ .]b<"}, {". _ c _ b"}},
  };
  for (auto& [before, after] : cases) {
    TestBoard board(before);
    EXPECT_TRUE(board.Settle());
    EXPECT_EQ(board.Rows(), after);
    for (IntVec2 coord : board.Board().Coords()) {
      auto& piece = board.At(coord.x, coord.y);
      // The picture has to end exactly on its cell, also after a portal has moved and scaled it.
      EXPECT_TRUE(!piece || piece->GetTransform().Position() == Vec3(coord, 0));
    }
  }
}

TEST(EarlierMatch3Falling, ABonusThatIsAboutToGoOffEntersNoPortal) {
  // The fuses are no longer than the slowest step, so the bonus would go off while still on its
  // way through.
  for (float fuse : {0.05f, 0.1f, 0.15f}) {
    TestBoard board({"*[a _ b]a"});
    board.Parts().Channels->UseBonus->ExecuteEach(board.At(0, 0), fuse, nullptr);
    // Frees the exit, so that nothing but the lit fuse keeps the bonus from entering.
    board.Clear({{2, 0}});
    board.Game.Run(0.7f);
    EXPECT_THAT(board.Rows(), ElementsAre(". _ .")) << fuse;
  }
}

// The b on the left falls beside the other two and all three go, then e and s drop into the bottom
// row.
TEST(EarlierMatch3Falling, APieceThatLandsMatches) {
  TestBoard board({"b e s", ". b b"});
  EXPECT_TRUE(board.Settle());
  EXPECT_THAT(board.Rows(), ElementsAre(". . .", ". e s"));
}

TEST(EarlierMatch3Falling, TheSameSeedFillsTheBoardInTheSameWay) {
  auto fill = [](int seed) {
    TestBoard board({". . . . .", ". . . . .", ". . _ . .", ". . . . ."}, {.Bag = "b c e0 s p", .Seed = seed});
    EXPECT_TRUE(board.Settle());
    for (IntVec2 coord : board.Board().Coords()) {
      // The cell under the hole has to be filled too, which can only happen from the side.
      EXPECT_EQ(bool(board.At(coord.x, coord.y)), board.Board().HasCell(coord));
      EXPECT_THAT(board.Board().Sketch().FindMatchesAt(coord), IsEmpty());
    }
    return board.Rows();
  };
  auto rows = fill(3);
  EXPECT_EQ(fill(3), rows);
  EXPECT_NE(fill(4), rows);
  // The bag gives e a chance of 0, so it must never be drawn.
  for (auto& row : rows) EXPECT_EQ(row.find('e'), std::string::npos);
}

// The signal needs more than 0.8 s of quiet, so 0.7 s is too early. Two seconds more bring it once
// and not again, until a cleared piece starts the wait anew.
TEST(EarlierMatch3Falling, TellsOnceThatTheBoardHasSettled) {
  TestBoard board({"*", "c", "_"});
  int told = 0;
  AddTo(board.Game, board.Parts().Falling->Settled().Subscribe([&] { ++told; }));
  board.Game.Run(0.7f);
  EXPECT_EQ(told, 0);
  board.Game.Run(2);
  EXPECT_EQ(told, 1);
  board.Clear({{0, 1}});
  board.Game.Run(2);
  EXPECT_EQ(told, 2);
}

TEST(EarlierMatch3Falling, ARestingBoardAsksForNoMemory) {
  TestBoard board(std::vector<std::string>(9, ". . . . . . . . ."), {.Bag = "b c e s p d"});
  EXPECT_TRUE(board.Settle());
  // By then a hint is shown.
  board.Game.Run(4);
  // Covers whatever runs each frame, so an allocation in Falling::Update would show up here.
  auto allocations = CountAllocations([&] { board.Game.Run(1); });
  EXPECT_EQ(allocations, 0);
}

}  // namespace
}  // namespace minigames::match3earlier
