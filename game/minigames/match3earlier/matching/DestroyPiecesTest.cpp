/*
 * Plays small boards written as rows of letters, and checks what a hit leaves on them and what it
 * tells. Each test builds its own `TestBoard`, hits cells or lets a match come about, then
 * compares rows, cells or pieces. Where an effect comes late, game time has to run before the
 * check.
 */
#include "game/minigames/match3earlier/matching/DestroyPieces.h"

#include <gmock/gmock.h>

#include "engine/scene/World.h"
#include "game/minigames/match3earlier/test/TestBoard.h"

namespace minigames::match3earlier {

namespace {

using testing::ElementsAre;

TEST(EarlierMatch3Destruction, AMatchGoesAndLeavesItsBonusInAFreeCell) {
  const std::pair<std::vector<std::string>, std::string> cases[] = {
      {{"b b b c"}, ". . . c"},
      {{"b b b b"}, "| . . ."},
      // What is under tape is matched, and stays.
      {{"bT2 b b b"}, "b . . |"},
      // What is in a box isn't.
      {{"bS1 b b c"}, "b b b c"},
  };
  for (auto& [before, after] : cases) {
    TestBoard board(before);
    board.Game.Run(0.3f);
    EXPECT_TRUE(board.Settle());
    EXPECT_THAT(board.Rows(), ElementsAre(after));
  }
}

TEST(EarlierMatch3Destruction, TellsOfEveryCellThatIsHitAndOfThePiecesThatGo) {
  TestBoard board({"b . cS1"});
  std::vector<IntVec2> hit;
  AddTo(board.Game, board.Parts().Destroyer->Destroying().Subscribe([&](const DestroyPieces::Hit& one) {
    hit.push_back(one.Entity.Position);
    // The empty middle cell counts too, so the group has three. The boxed piece is told of as
    // well, but stays.
    EXPECT_EQ(one.Cells.size(), 3);
  }));
  board.Clear({{0, 0}, {1, 0}, {2, 0}});
  EXPECT_THAT(hit, ElementsAre(IntVec2(0, 0), IntVec2(1, 0), IntVec2(2, 0)));
  EXPECT_THAT(board.Destroyed, ElementsAre(PieceType::TennisBall_1));
}

TEST(EarlierMatch3Destruction, OfTwoThatChangePlacesTheOneThatIsSeenThereIsHit) {
  TestBoard board({"b c"});
  auto ball = board.At(0, 0), candy = board.At(1, 0);
  board.Exchange({0, 0}, {1, 0});
  // The board has exchanged them already; this sets each moving from the cell it left. The first
  // hit on (1, 0) so takes the candy still seen there. That place is told but once in a swap, so
  // the second hit takes the ball.
  ball->Swap({0, 0});
  candy->Swap({1, 0});
  board.Clear({{1, 0}});
  EXPECT_THAT(board.Destroyed, ElementsAre(PieceType::Cnady_2));
  board.Clear({{1, 0}});
  EXPECT_THAT(board.Destroyed, ElementsAre(PieceType::Cnady_2, PieceType::TennisBall_1));
}

TEST(EarlierMatch3Destruction, ALateHitSparesWhatHasComeInPlaceOfItsPiece) {
  TestBoard board({"b"});
  auto& destroyer = *board.Parts().Destroyer;
  // The group names the ball now, but its hit is due after 0.5 s, when an egg stands in the cell.
  destroyer.Clear({destroyer.GetPieceOrEmpty({0, 0})}, {.DestroyDelay = 0.5f});
  board.Clear({{0, 0}});
  board.Game.Run(0.1f);
  board.Parts().Pieces->Spawn(PieceType::Egg_3, {0, 0});
  board.Game.Run(1);
  EXPECT_THAT(board.Rows(), ElementsAre("e"));
}

TEST(EarlierMatch3Destruction, APieceUnderTapeIsGoneOnceABonusHasItsPlace) {
  TestBoard board({"bT2 bT2 bT2 bT2 * c"});
  board.Game.Run(2);
  auto isTaken = [&](IntVec2 cell) { return bool(board.Board().GetPiece(cell)); };
  // A piece that lost its cell but still exists would make the first count the larger one.
  EXPECT_EQ(std::ssize(The<World>().FindAll<GamePiece>()), std::ranges::count_if(board.Board().Coords(), isTaken));
}

}  // namespace
}  // namespace minigames::match3earlier
