/*
 * Drives a robot over the line at the end of a level and checks what follows for towers of
 * different heights. The table's events are counted from before the crossing, so a missing or
 * doubled result would show.
 */
#include "engine/frame/Clock.h"
#include "game/minigames/runner/finish/MoveBoxesTable.h"
#include "game/minigames/runner/test/TestLevel.h"

namespace minigames::runner {

struct Ending {
  int Boxes;
  bool IsWon;
  int Plates;
};
struct FinishLine : TestLevel, testing::WithParamInterface<Ending> {};

TEST_P(FinishLine, EnoughBoxesAreServedToTheGuests) {
  auto [boxes, isWon, plates] = GetParam();
  Load(boxes);
  std::vector<bool> results;
  int served = 0;
  AddTo(Game, Level->Finish->TotallyFinished().Subscribe([&](bool result) { results.push_back(result); }));
  AddTo(Game, Level->Finish->Table->MultiplierObtained().Subscribe([&] { ++served; }));
  auto& follower = *Level->Hero->Follower;
  follower.PutOn(Level->Road->Path, {}, Level->Road->Path->Length() - LevelPiece::Length - 1);
  follower.StartMoving(3.75f);
  Game.Run(1);
  EXPECT_EQ(Level->Finish->IsWon(), isWon);
  // A lost level has reported by now. A won one reports later, once the table is done.
  EXPECT_EQ(results.empty(), isWon);
  Game.Run(8);
  EXPECT_THAT(results, testing::ElementsAre(isWon));
  EXPECT_EQ(served, plates);
}

using AfterALongFrame = TestLevel;

// The optional stays empty if the line misses the robot, so `false` shows that the crossing was
// noticed and lost.
TEST_F(AfterALongFrame, TheQuickestRobotHasNotLeaptOverTheLine) {
  constexpr float Quickest = 9;
  std::optional<bool> result;
  AddTo(Game, Level->Finish->TotallyFinished().Subscribe([&](bool isWon) { result = isWon; }));
  auto& follower = *Level->Hero->Follower;
  follower.PutOn(Level->Road->Path, {}, Level->Road->Path->Length() - LevelPiece::Length - 0.2f);
  follower.StartMoving(Quickest);
  Game.Frame(Clock::LongestFrame);
  Game.Run(0.1f);
  EXPECT_EQ(result, false);
}

// At four boxes a plate, 21 boxes need 6 plates and 37 need 10. 50 would need 13, but the table
// has 10.
INSTANTIATE_TEST_SUITE_P(Towers, FinishLine,
                         testing::Values(Ending{0, false, 0}, Ending{20, false, 0}, Ending{21, true, 6},
                                         Ending{37, true, 10}, Ending{50, true, 10}));

}  // namespace minigames::runner
