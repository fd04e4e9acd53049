/*
 * Plays small boards and compares the rows, blockers included, with what should be left. In a cell
 * such as cS2 the piece comes first, then the blocker and its hits left; a dot is a cell without a
 * piece. The last row is y = 0.
 */
#include <gmock/gmock.h>

#include "game/minigames/match3earlier/test/TestBoard.h"

namespace minigames::match3earlier {

namespace {

using testing::ElementsAre;
using Lines = std::vector<std::string>;

TEST(EarlierMatch3Blockers, EachIsWornDownInItsOwnWay) {
  struct Case {
    Lines Before;
    // Hit by a rocket; without any, the match that is there does it.
    MatchFinder::Cells Rocket;
    Lines After;
  };
  const Case cases[] = {
      // A match beside them.
      {{"b b b", "cS2 e s"}, {}, {". . .", "cS1 e s"}},
      {{"b b b", "cS1 e s"}, {}, {". . .", "c e s"}},
      {{"b b b", "cT1 e s"}, {}, {". . .", "cT1 e s"}},
      {{"b b b", "cW2 e s"}, {}, {". . .", "cW2 e s"}},
      {{"b b b", "cW1 e s"}, {}, {". . .", "c e s"}},
      // What an infection has covered goes with it.
      {{"b b b", "cI e s"}, {}, {". . .", ". e s"}},
      // A match on them. One that is tied down reaches nothing beside it.
      {{"bT2 b b c"}, {}, {"bT1 . . c"}},
      {{"bT2 bT2 bT2", "cS1 e s"}, {}, {"bT1 bT1 bT1", "cS1 e s"}},
      {{"bU2 b b"}, {}, {".U1 . ."}},
      {{"bK b b c"}, {}, {".K .K .K c"}},
      // A rocket.
      {{"cS2 e cW2 eT1 s"}, {{0, 0}, {2, 0}, {3, 0}}, {"cS1 e cW1 e s"}},
      {{"cS1 e"}, {{1, 0}}, {"c ."}},
      {{"bU1 c"}, {{0, 0}}, {". c"}},
  };
  for (auto& [before, rocket, after] : cases) {
    TestBoard board(before);
    // Without a rocket the three b pieces already form a match, which goes off by itself as the
    // game runs.
    if (!rocket.empty()) board.Clear(rocket);
    board.Game.Run(0.35f);
    EXPECT_TRUE(board.Settle());
    EXPECT_EQ(board.RowsWithBlockers(), after) << testing::PrintToString(before);
  }
}

// The heat map overrides the usual spread: both cells are cleared, but only the one marked true
// gets carpet.
TEST(EarlierMatch3Blockers, CarpetSpreadsToWhereABonusHasBroughtIt) {
  TestBoard board({"b c e *"});
  board.Parts().Channels->HeatMapBonusesAndBoosters = {{{0, 0}, true}, {{1, 0}, false}};
  board.Clear({{0, 0}, {1, 0}});
  board.Settle();
  EXPECT_THAT(board.RowsWithBlockers(), ElementsAre(".K . e *"));
}

// In the first case the match is two cells away from the infection, which then grows over the c,
// its one open neighbour. In the second it cures the infection at (0, 0), and though the one at
// (6, 0) is left, the c beside it is spared.
TEST(EarlierMatch3Blockers, InfectionGrowsAfterAMoveThatHasCuredNone) {
  const std::pair<Lines, std::string> cases[] = {
      {{"_ _ b _ _ _", "eI c s b b *"}, ".I .I s . . *"},
      {{"_ b _ _ _ _ _", "eI s b b * c cI"}, ". s . . * c .I"},
  };
  for (auto& [before, after] : cases) {
    TestBoard board(before);
    // Each cell of the upper row is two characters wide, so the index halved is the column.
    int from = int(before[0].find('b')) / 2;
    board.Game.Run(0.3f);
    board.Swipe({from, 1}, {from, 0});
    board.Game.Run(2.5f);
    EXPECT_EQ(board.RowsWithBlockers().back(), after);
  }
}

// The c is swallowed at the spawn, so it is gone from the rows even before the infection is
// removed, and doesn't come back.
TEST(EarlierMatch3Blockers, AnInfectionLeavesTheCarpetThatItHasGrownOver) {
  TestBoard board({"cK *"});
  auto& parts = board.Parts();
  auto infection = parts.Blockers->Spawn({0, 0}, LockCellType::Infected_3);
  EXPECT_THAT(board.RowsWithBlockers(), ElementsAre(".I *"));
  parts.Blockers->Remove(infection);
  EXPECT_THAT(board.RowsWithBlockers(), ElementsAre(".K *"));
}

}  // namespace
}  // namespace minigames::match3earlier
