/*
 * Sets off bonuses on small boards and checks which pieces go, what is launched and where carpet
 * ends up. Some tests play by taps and swipes; others send `AirplaneLanded` themselves, to try an
 * arrival without a flight. Several stop the clock between two steps of an effect, so they depend
 * on the delays in the code that runs the bonuses.
 */
#include <gmock/gmock.h>

#include "game/minigames/match3earlier/test/TestBoard.h"

namespace minigames::match3earlier {

namespace {

using testing::ElementsAre;

// Seven by seven brittle nuts, which never match, with two pieces of the middle row replaced.
std::vector<std::string> NutsWith(std::string left, std::string middle) {
  // Row 3 is the middle one counted from either end. `left` comes to stand at {2, 3} and `middle`
  // at {3, 3}, the centre of the board.
  std::vector<std::string> rows(7, "1 1 1 1 1 1 1");
  rows[3] = "1 1 " + left + " " + middle + " 1 1 1";
  return rows;
}

TEST(EarlierMatch3Bonuses, EachReachesSoManyPiecesAloneAndInPairs) {
  struct Case {
    std::string Left, Middle;
    int Pieces;
    std::vector<PieceType> Airplanes;
  };
  using enum PieceType;
  // A bomb takes 5 × 5 cells without the corners, 21, and a pair of them 7 × 7 without the
  // corners, 45. Crossed rockets share the centre: 7 + 7 - 1 = 13. An airplane takes its own cell
  // and four sides, a pair of them 3 × 3.
  const Case cases[] = {
      {"1", "-", 7},           {"1", "|", 7},
      {"1", "*", 21},          {"1", ">", 5, {Airplane_11}},
      {"-", "-", 13},          {"*", "*", 45},
      {"@", "@", 49},          {">", ">", 9, {Airplane_11, Airplane_11, Airplane_11, Airplane_11}},
      {">", "*", 5, {Bomb_9}}, {"|", ">", 5, {ColumnRocket_8}},
  };
  for (auto& [left, middle, pieces, airplanes] : cases) {
    SCOPED_TRACE(left + " " + middle);
    TestBoard board(NutsWith(left, middle));
    std::vector<PieceType> launched;
    AddTo(board.Game, board.Parts().Channels->LaunchAirplane->Subscribe(
                          [&](IntVec2, PieceType cargo, bool) { launched.push_back(cargo); }));
    // With a nut on the left, the bonus in the middle is tapped to go off by itself; otherwise the
    // left one is swiped onto it as a pair.
    if (left == "1") {
      board.Tap({3, 3});
      board.Tap({3, 3});
    } else {
      board.Swipe({2, 3}, {3, 3});
    }
    for (int i = 0; i < 40; ++i) board.Game.Frame(0.05f);
    EXPECT_EQ(int(board.Destroyed.size()), pieces);
    EXPECT_EQ(launched, airplanes);
  }
}

TEST(EarlierMatch3Bonuses, ARainbowBallTakesAllOfAKind) {
  TestBoard board({"@ b c", "b c b"});
  // The ball changes places with the b on its right, so three b and the ball go. The c in the
  // upper row then falls beside the other one.
  board.Swipe({0, 1}, {1, 1});
  board.Game.Run(1);
  board.Settle();
  EXPECT_THAT(board.Rows(), ElementsAre(". . .", ". c c"));
}

TEST(EarlierMatch3Bonuses, ARainbowBallTurnsAKindIntoBonusesWhicheverIsPulledOntoTheOther) {
  for (auto& [pair, bonus] :
       std::map<std::string, std::string>{{"@ *", "*"}, {"* @", "*"}, {"@ >", ">"}, {"> @", ">"}}) {
    SCOPED_TRACE(pair);
    TestBoard board({pair + " b c e b s"});
    board.Swipe({0, 0}, {1, 0});
    // Stops before the new bonuses go off, the first of which has a fuse of 0.6 seconds.
    board.Game.Run(0.5f);
    // There are two b and one each of the others, so b is the kind that is turned. The cut drops
    // the pair and the space after it.
    EXPECT_EQ(board.Rows().front().substr(pair.size() + 1), bonus + " c e " + bonus + " s");
    board.Game.Run(1.5f);
    // The new bonuses stand at x = 2 and x = 5. Even airplanes, which reach one cell to each side,
    // clear 1 to 3 and 4 to 6 between them.
    EXPECT_THAT(board.Rows(), ElementsAre(". . . . . . ."));
  }
}

TEST(EarlierMatch3Bonuses, OneThatIsHitGoesOffAndCarriesCarpetAlong) {
  TestBoard board({"b c - |", "s p b cK", "e s p p"});
  board.Tap({2, 2});
  board.Tap({2, 2});
  board.Game.Run(1);
  // Four in the top row, the second rocket among them, and two more below that one.
  EXPECT_EQ(int(board.Destroyed.size()), 6);
  // The second rocket has passed carpet on its way down.
  std::string column;
  for (int y = 0; y < 3; ++y) column += board.Board().BlockerAt({3, y}) == LockCellType::Carpet_4 ? 'K' : '.';
  EXPECT_EQ(column, "KK.");
}

TEST(EarlierMatch3Bonuses, AnAirplaneFromCarpetBringsItWithItsCargoAlsoToABox) {
  // The landing cell holds a box, so `LayCarpet` leaves it alone. The carpet looked for at {1, 1}
  // has to come from the marks of the blast or the line.
  for (auto cargo : {PieceType::Bomb_9, PieceType::RowRocket_7}) {
    TestBoard board({"s p b c e", "b c eS3 s p", "p b c e s"});
    board.Parts().Channels->AirplaneLanded->ExecuteEach(IntVec2(2, 1), cargo, true);
    board.Game.Run(0.5f);
    EXPECT_EQ(board.Board().BlockerAt({1, 1}), LockCellType::Carpet_4) << NameOf(cargo);
  }
}

TEST(EarlierMatch3Bonuses, AnAirplaneThatFindsNoPieceHitsNothingAndLaysNoCarpet) {
  TestBoard board({"bS1 . c *"});
  board.Parts().Channels->AirplaneLanded->ExecuteEach(IntVec2(1, 0), PieceType::Airplane_11, true);
  board.Game.Run(0.5f);
  EXPECT_THAT(board.RowsWithBlockers(), ElementsAre("bS1 . c *"));
}

TEST(EarlierMatch3Bonuses, WhatAnAirplaneBringsHitsAllAtOnceALittleLaterAndNoLevelEndsBeforeThat) {
  TestBoard board({"s p b c e"});
  auto& channels = *board.Parts().Channels;
  channels.AirplaneLanded->ExecuteEach(IntVec2(1, 0), PieceType::RowRocket_7, false);
  // The hit comes 0.25 seconds after the landing, so 0.2 is just before it and 0.3 just after.
  board.Game.Run(0.2f);
  EXPECT_EQ(std::pair(int(board.Destroyed.size()), channels.AirplanesInFlight->Value()), std::pair(0, 1));
  board.Game.Run(0.1f);
  EXPECT_EQ(std::pair(int(board.Destroyed.size()), channels.AirplanesInFlight->Value()), std::pair(5, 0));
}

TEST(EarlierMatch3Bonuses, AMatchBeforeThatSpreadsItsOwnCarpet) {
  TestBoard board({"c sK p b e", "s p cK b p"});
  board.Parts().Channels->AirplaneLanded->ExecuteEach(IntVec2(1, 0), PieceType::RowRocket_7, false);
  board.Game.Run(0.1f);
  // Falls within the wait of the rocket that has landed, whose marks must not be used up by this
  // match.
  board.Clear({{0, 1}, {1, 1}, {2, 1}}, TypeDestroyPiece::Swap);
  board.Game.Run(1);
  std::string carpets;
  for (int y : {1, 0}) {
    for (int x = 0; x < 5; ++x) carpets += board.Board().BlockerAt({x, y}) == LockCellType::Carpet_4 ? 'K' : '.';
  }
  // The upper row gives `KKK..` from the match. The lower gives `..KKK`, as the rocket meets
  // carpet at x = 2 and takes it on to the right, but not to the left.
  EXPECT_EQ(carpets, "KKK....KKK");
}

TEST(EarlierMatch3Bonuses, ARainbowBallLeavesWhatTapeHoldsAsItIs) {
  TestBoard board({"@ - b bT2 c b s"});
  // The taped b is of the kind that the pair turns into rockets, but its cell is locked, and it
  // must come out as the piece it was.
  board.Swipe({0, 0}, {1, 0});
  board.Game.Run(3);
  ASSERT_TRUE(board.At(3, 0));
  EXPECT_EQ(board.At(3, 0)->Type, PieceType::TennisBall_1);
}

}  // namespace
}  // namespace minigames::match3earlier
