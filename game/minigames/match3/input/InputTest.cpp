/*
 * Checks how touches become swaps, bonus activations, booster commands and a selected cell, and
 * how the board and its panels fit the window. The tests build a small board from rows of text,
 * drive it with taps, swipes or raw pointer positions, and then look at the moves made, the chips
 * left or the places on screen.
 */
#include <gmock/gmock.h>

#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/math/Rect.h"
#include "engine/math/Vector.h"
#include "game/minigames/match3/test/TestBoard.h"

namespace match3 {

namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

TEST(Match3Input, NoMoveIsMadeWhenItIsNotAllowed) {
  // Each ban gets a fresh board and must work alone. The white list names only (2, 0), where the
  // swipe ends, so both its start at (3, 0) and the bonus at (4, 0) are off the list.
  const std::function<void(TestBoard&)> bans[] = {
      [](auto& board) { board.Channels().MovesAvailable->Set(0); },
      [](auto& board) { board.Channels().IsLevelEnd->Set(true); },
      [](auto& board) { board.Root()->End(true); },
      [](auto& board) { board.Channels().IsBoosterMode->Set(true); },
      [](auto& board) { board.Channels().InputWhiteList->Add({2, 0}); },
  };
  for (auto& ban : bans) {
    TestBoard board({"b b c b *"});
    ban(board);
    // If it were let through, this would make b b b c, three in a row.
    board.Swipe({3, 0}, {2, 0});
    board.SetOff({4, 0});
    EXPECT_THAT(board.Settle(), IsEmpty());
    EXPECT_THAT(board.Rows(), ElementsAre("b b c b *"));
  }
}

TEST(Match3Input, ABonusTakesTwoTapsAndCostsOneMoveHoweverOftenItIsTapped) {
  TestBoard board({"b * c"});
  board.Tap({1, 0});
  EXPECT_EQ(board.MovesMade, 0);
  board.Tap({1, 0});
  // The bonus has been set off already, so another try must leave the count at 1.
  board.SetOff({1, 0});
  EXPECT_THAT(board.Settle(), IsEmpty());
  EXPECT_EQ(board.MovesMade, 1);
  EXPECT_EQ(board.ChipCount(), 0);
}

TEST(Match3Input, ASwipeWhereALessonAllowsNoneTakesBackNoTap) {
  TestBoard board({"b * c e"});
  board.Channels().InputWhiteList->Add({1, 0});
  board.Tap({1, 0});
  // The swipe starts at (2, 0) and ends at (3, 0), both off the list, so its drags never reach
  // ordinary play, where they would drop the picked cell. The next tap on (1, 0) therefore still
  // counts as the second one.
  board.Swipe({2, 0}, {3, 0});
  board.Tap({1, 0});
  EXPECT_THAT(board.Settle(), IsEmpty());
  EXPECT_EQ(board.MovesMade, 1);
}

// Within a single frame, a thumb on its way aslant only clips the cell that it means.
TEST(Match3Input, AQuickSlantedSwipeSwapsWithTheFirstCellOnItsWay) {
  TestBoard board({"e s p c", "b c b b"});
  Vec2 origin = board.OnScreen({0, 0}), cell = board.OnScreen({1, 1}) - origin;
  board.Game.Press(origin + Vec2(-0.15f, 0.05f) * cell);
  // The first move ends in cell (1, 1), which is diagonal to the start. Its line passes x = 0.5 at
  // a y of about 0.32, so it enters (1, 0) first, and that is the neighbour to swap with.
  for (Vec2 place : {Vec2(1.05f, 0.55f), {2.25f, 1.05f}}) The<Input>().Move(0, origin + place * cell);
  board.Game.Release();
  board.Settle();
  EXPECT_EQ(board.MovesMade, 1);
}

TEST(Match3Input, ABoosterGetsTapsAndSwipesUntilTheLevelIsOver) {
  TestBoard board({"b c", "e s"});
  // Taps add their cell and swipes add their step, so one list checks the order of both.
  std::vector<std::optional<IntVec2>> heard;
  AddTo(board.Game,
        board.Channels().BoosterCellTap->Subscribe([&](std::optional<IntVec2> cell) { heard.push_back(cell); }));
  AddTo(board.Game,
        board.Channels().BoosterCellSwipe->Subscribe([&](IntVec2, IntVec2 step) { heard.push_back(step); }));
  board.Channels().IsBoosterMode->Set(true);
  board.Tap({1, 0});
  // The board has two rows, so this tap lies outside and is heard as nullopt.
  board.Tap({0, 4});
  // A booster's swipe may be diagonal: the way to (0, 0) is rounded to a step of (-1, -1).
  board.Swipe({1, 1}, {0, 0});
  board.Root()->End(false);
  board.Tap({1, 0});
  EXPECT_THAT(heard, ElementsAre(IntVec2(1, 0), std::nullopt, IntVec2(-1, -1)));
}

TEST(Match3Input, TheBoardFitsAnyWindowAndIsTouchedWhereItIsSeen) {
  TestBoard board({"b c e s p d b c e", "_ _ _ _ _ _ _ _ c", "_ _ _ _ _ _ _ _ e"});
  for (IntVec2 size : {IntVec2(300, 900), IntVec2(1600, 300)}) {
    The<Screen>().SetSize(size);
    board.Game.Frame();
    Rect window{{0, 0}, size};
    EXPECT_TRUE(window.Contains(board.OnScreen({0, 0})) && window.Contains(board.OnScreen({8, 2})));
    board.Tap({8, 1});
    EXPECT_EQ(board.Channels().SelectedCell->Value(), IntVec2(8, 1));
    // A second tap on the cell drops the pick. Otherwise the tap in the next window would be the
    // second one and clear the selection instead of setting it.
    board.Tap({8, 1});
  }
}

TEST(Match3Input, OnATurnedPhoneThePanelsStandBesideTheBoard) {
  TestBoard board(std::vector<std::string>(9, "_ b _ b _ b _ b _"));
  The<Screen>().SetSize({812, 375});
  board.Game.Run(0.1f);
  auto& scene = *board.Root()->Scene;
  float cell = board.OnScreen({1, 0}).x - board.OnScreen({0, 0}).x;
  EXPECT_GT(cell, 30) << "For a finger";
  // OnScreen gives the middle of a cell, so its edge is half a cell further. The same half is used
  // against the panels below.
  EXPECT_GT(board.OnScreen({0, 0}).y, cell / 2);
  EXPECT_LT(RectOf(*scene.TaskPanel).WorldCorners()[2].x, board.OnScreen({0, 0}).x - cell / 2);
  EXPECT_GT(RectOf(*scene.BoosterPanelUiView).WorldCorners()[0].x, board.OnScreen({8, 0}).x + cell / 2);
}

TEST(Match3Input, AHighBoardGivesUpTheRoomThatANotchAndABarTake) {
  TestBoard board({"b c", "e s", "b c", "e s", "b c", "e s", "b c", "e s", "b c"});
  auto heightOn = [&](IntVec2 size) {
    The<Screen>().SetSize(size);
    board.Game.Frame();
    return board.OnScreen({0, 8}).y - board.OnScreen({0, 0}).y;
  };
  float whole = heightOn({1280, 720});
  The<Screen>().SetSafeArea({{0, 0.05f}, {1, 0.9f}});
  // The height is the same as before and the width differs by one pixel, so the size is a new one.
  // The board must lose more than 57.6 pixels.
  EXPECT_LT(heightOn({1281, 720}), whole - 0.08f * 720);
}

}  // namespace
}  // namespace match3
