/*
 * Plays small boards in simulated time and compares the panel, the channels and the reported
 * endings at chosen moments. Most of the times are picked to fall just before or after a limit:
 * the flight of a chip, the two seconds a loss is held back, or the five and seven seconds a busy
 * board is waited for. Changing a duration in the game can therefore break a test whose rule still
 * holds.
 */
#include <gmock/gmock.h>

#include "game/minigames/match3/board/BoardEvents.h"
#include "game/minigames/match3/goals/LevelTasksUi.h"
#include "game/minigames/match3/test/TestBoard.h"

namespace match3 {

namespace {

using enum TaskType;
using testing::ElementsAre;
using testing::IsEmpty;

LevelTasksUi& PanelOf(TestBoard& board) { return *board.Root()->Scene->TaskPanel; }

// What the panel says of a goal.
std::string ShownFor(TestBoard& board, TaskType type) {
  auto& entry = PanelOf(board).UiTaskSpawner->GetOrCreateTask(type);
  // Exactly one of the two may be visible, the number or the check mark.
  EXPECT_NE(entry.Count->IsRunning(), entry.CheckMark->IsRunning());
  return entry.CheckMark->IsRunning() ? "done" : entry.Count->GetText();
}

// Two moves, one with balls and one with eggs. Bonuses keep it from being shuffled.
const std::vector<std::string> TwoMoves{"b b c b _ e e s e _ -"};
// Swaps the c with the last b, so that \"b b c b\" becomes \"b b b c\", three in a row. The eggs
// work the same way.
void MatchBalls(TestBoard& board) { board.Swipe({3, 0}, {2, 0}); }
void MatchEggs(TestBoard& board) { board.Swipe({8, 0}, {7, 0}); }

TEST(Match3Goals, ChipsCountWhenTheyLandAndTheLastGoalWinsAtOnce) {
  TestBoard board(TwoMoves, {.Goals = {{TennisBall, 2}, {Egg, 3}}, .Moves = 10});
  MatchBalls(board);
  board.Game.Run(0.5f);
  // Half a second in, the balls are booked but still flying: the index has dropped them while the
  // panel keeps its 2. The third ball found its goal already met, so only two fly.
  EXPECT_THAT(board.Channels().TargetsIndex, ElementsAre("Egg"));
  EXPECT_EQ(ShownFor(board, TennisBall), "2");
  EXPECT_EQ(PanelOf(board).TaskFxPool->ChildCount(), 2);

  board.Game.Run(1);
  EXPECT_EQ(ShownFor(board, TennisBall), "done");
  EXPECT_EQ(ShownFor(board, Egg), "3");
  EXPECT_EQ(PanelOf(board).UiStepCount->GetText(), "9");
  // One of ten moves is spent, which leaves 9 and a bar at 9 / 10.
  EXPECT_FLOAT_EQ(PanelOf(board).UIStepProgress->FillAmount(), 0.9f);
  EXPECT_THAT(board.Ends, IsEmpty());

  MatchEggs(board);
  board.Game.Run(1.3f);
  EXPECT_THAT(board.Ends, ElementsAre(true));
  EXPECT_TRUE(board.Channels().IsWin->Value());
}

// Three balls are gathered on the only move, so a goal of 3 is won and a goal of 4 is lost.
TEST(Match3Goals, TheLastMoveIsJudgedAfterItsChipsHaveLanded) {
  for (int wanted : {3, 4}) {
    TestBoard board(TwoMoves, {.Goals = {{TennisBall, wanted}}, .Moves = 1});
    MatchBalls(board);
    board.Game.Run(0.5f);
    EXPECT_TRUE(board.Channels().IsLevelEnd->Value());
    // The level is already decided, so this swipe must not count, and one move is all that has
    // been made by the end.
    MatchEggs(board);
    board.Game.Run(1.5f);
    EXPECT_THAT(board.Ends, IsEmpty());
    board.Game.Run(5);
    EXPECT_THAT(board.Ends, ElementsAre(wanted == 3));
    EXPECT_EQ(board.MovesMade, 1);
  }
}

// The cube takes three seconds before it deletes anything, and the last stir on the board is much
// older than the five seconds allowed. Only because the tap itself restarts that wait does the
// level stay open long enough for the duck to be gathered.
TEST(Match3Goals, ALastBonusAfterLongThoughtHasItsTime) {
  TestBoard board({"b b c b _ d @"}, {.Goals = {{Duckling, 1}}, .Moves = 2});
  board.Parts().View->TimeBeforeCubeStartDeleteChips = 3000;
  MatchBalls(board);
  board.Game.Run(20);
  // Nothing but the duck is left for the cube.
  board.Parts().Hits->HitCell({3, 0});
  board.Game.Run(1);
  board.SetOff({6, 0});
  board.Game.Run(2.5f);
  EXPECT_FALSE(board.Channels().IsLevelEnd->Value());
  board.Game.Run(5);
  EXPECT_THAT(board.Ends, ElementsAre(true));
}

// The balls vanish and the egg drops into their row. A single calm frame between the two must not
// decide the level, which is why EndLevelSystem asks for two in a row. The loop stops in the frame
// of the decision, and by then the egg has to lie below.
TEST(Match3Goals, TheLevelIsNotDecidedBetweenTwoStepsOfACascade) {
  TestBoard board({"_ _ e _", "b b c b", "s _ _ _"}, {.Goals = {{Egg, 1}}, .Moves = 1});
  board.Swipe({3, 1}, {2, 1});
  for (int frame = 0; frame < 120 && !board.Channels().IsLevelEnd->Value(); ++frame) board.Game.Frame();
  EXPECT_THAT(board.Rows(), ElementsAre("_ _ . _", ". . e c", "s _ _ _"));
}

TEST(Match3Goals, ABoardThatStaysBusyIsNotWaitedForForEver) {
  TestBoard board(TwoMoves, {.Goals = {{Egg, 5}}});
  // In booster mode the board never counts as calm, so only the time limit can end the level.
  board.Channels().IsBoosterMode->Set(true);
  // Without a coordinate nothing flies and the goal is met at once. The 9 also overshoots the 5
  // that were wanted.
  board.Board().World.AddComp(ChipDestroyedGameEvent{.Count = 9, .TaskType = Egg});
  board.Game.Frame();
  EXPECT_EQ(ShownFor(board, Egg), "done");
  // No move has started the five-second wait, so the seven-second limit applies: 6.8 is too early,
  // and 7.2 is past it.
  board.Game.Run(6.8f);
  EXPECT_THAT(board.Ends, IsEmpty());
  board.Game.Run(0.4f);
  EXPECT_THAT(board.Ends, ElementsAre(true));
}

TEST(Match3Goals, WhatLiesOnTheBoardIsCountedDownToWhatMayBeLeft) {
  TestBoard board({"b c e s -"}, {.Goals = {{Ribbon, 1}, {Carpet, 3}}});
  auto& world = board.Board().World;
  auto cell = [&](int x) { return board.Board().Grid.CellEntityAt({x, 0}); };
  for (int x = 0; x < 4; ++x) world.AddComp(cell(x), OnBoardLevelTaskMark{Ribbon});
  board.Game.Frame();
  // Four marks less the one that may be left make 3, while the channel holds all 4. The carpet
  // starts from the five cells of the row, not from its configured 3.
  EXPECT_EQ(ShownFor(board, Ribbon), "3");
  EXPECT_EQ(ShownFor(board, Carpet), "5");
  EXPECT_EQ(board.Channels().BoardTasksProgress, (std::map<TaskType, int>{{Ribbon, 4}, {Carpet, 5}}));

  for (int x = 0; x < 4; ++x) world.DelComp<OnBoardLevelTaskMark>(cell(x));
  // Four of five cells are covered, so 1 is left and the level goes on until the fifth.
  board.Channels().CarpetCellsCount->Set(4);
  board.Game.Run(0.1f);
  EXPECT_EQ(ShownFor(board, Ribbon), "done");
  EXPECT_EQ(ShownFor(board, Carpet), "1");
  EXPECT_THAT(board.Ends, IsEmpty());

  board.Channels().CarpetCellsCount->Set(5);
  board.Game.Run(0.1f);
  EXPECT_THAT(board.Ends, ElementsAre(true));
  EXPECT_THAT(board.Channels().BoardTasksProgress, IsEmpty());
}

TEST(Match3Goals, ThePanelThrobsFromFiveMovesLeftUntilTheEndAndThenLeaves) {
  TestBoard board(TwoMoves, {.Goals = {{Egg, 3}}, .Moves = 6});
  auto& panel = *PanelOf(board).TasksUiAnimation;
  board.Game.Run(1);
  Color calm = panel.ProgressText->GetColor();
  EXPECT_EQ(RectOf(panel).AnchoredPosition().y, 0);
  // This spends the first of six moves, and the throbbing starts at exactly five. It has half a
  // second of delay, so the check comes later than that.
  MatchBalls(board);
  board.Game.Run(1.2f);
  EXPECT_NE(panel.ProgressText->GetColor(), calm);
  EXPECT_GT(panel.BackgroundGlow->Alpha(), 0.3f);

  MatchEggs(board);
  board.Game.Run(3);
  EXPECT_EQ(panel.ProgressText->GetColor(), calm);
  EXPECT_EQ(panel.BackgroundGlow->Alpha(), 0);
  EXPECT_EQ(RectOf(panel).AnchoredPosition().y, panel.StartPointY);
}

// The three balls in the air would have met the goal, so closing the board has to cut off both
// their landing and the verdict that is waiting for it.
TEST(Match3Goals, ALevelThatIsClosedWhileChipsFlyEndsNoMore) {
  TestBoard board(TwoMoves, {.Goals = {{TennisBall, 3}}, .Moves = 1});
  MatchBalls(board);
  board.Game.Run(0.5f);
  board.Close();
  board.Game.Run(3);
  EXPECT_THAT(board.Ends, IsEmpty());
  EXPECT_THAT(board.Game.Survivors(), IsEmpty());
}

}  // namespace
}  // namespace match3
