/*
 * Plays boards drawn as text and checks the goals from the first count to the end of the level.
 * JudgedBoard records each verdict and reads what the panel shows, so the tests can tell the real
 * count from the number on screen. The later tests stand in for the town, to see when a win or a
 * loss is reported and what happens if the answer is late or the player leaves.
 */
#include <gmock/gmock.h>

#include "engine/files/Preferences.h"
#include "engine/tasks/CompletionSource.h"
#include "game/minigames/match3/data/SaveSystem.h"
#include "game/minigames/match3/test/TestScreens.h"
#include "game/minigames/match3earlier/test/TestBoard.h"

namespace minigames::match3earlier {

namespace {

using enum match3::TaskType;
using testing::ElementsAre;
using testing::IsEmpty;
using Lines = std::vector<std::string>;

// A board that writes down how it ends.
struct JudgedBoard : TestBoard {
  // The listener keeps a pointer to this board, so the board has to stay where it was built.
  JudgedBoard(Lines rows, const Options& options) : TestBoard(std::move(rows), options) {
    AddTo(Game, Parts().Channels->IsWinned->Subscribe([this](bool isWin) { Ends.push_back(isWin); }));
  }

  int Missing(size_t goal = 0) const { return Parts().Channels->ListTask.at(goal)->CurrentCount->Value(); }
  // What the panel says of a goal.
  std::string Shown(int goal = 0) const {
    auto view =
        Root()->TaskPanel->UiTaskSpawner->GetTransform().Child(goal).Owner().GetComponent<match3::LevelTasksUiTask>();
    // Exactly one of the two may be showing, the number or the check mark.
    EXPECT_NE(view->Count->IsRunning(), view->CheckMark->IsRunning());
    return view->CheckMark->IsRunning() ? "done" : view->Count->GetText();
  }

  std::vector<bool> Ends;
};

TEST(EarlierMatch3Goals, EachCountsWhatItIsAbout) {
  struct Case {
    Lines Rows;
    match3::ElementTypes Goal;
    // Hit by a rocket; without any, the match that is there does it.
    MatchFinder::Cells Rocket;
    // What is missing at the start and 0.4 s later. It may fall below 0.
    int Before, After;
  };
  // Three balls with 2 wanted leave -1. A nut at 2 survives its hit, so 3 stay missing, while one
  // at 1 breaks and leaves 2. One carpet on five cells leaves 4 bare, and the match spreads it to
  // two more. Ribbons add up their layers, 2 and 1, and the match takes one off. Stucco counts
  // cells, whatever their layers.
  const Case cases[] = {
      {{"b b b c *"}, {TennisBall, 2}, {}, 2, -1},
      {{"2 c *"}, {Nut, 3}, {{0, 0}, {1, 0}}, 3, 3},
      {{"1 c *"}, {Nut, 3}, {{0, 0}, {1, 0}}, 3, 2},
      // It is found at once.
      {{"E e *"}, {Extra_egg, 1}, {}, 0, 0},
      {{"E e *"}, {Egg, 1}, {}, 1, 1},
      {{"- c"}, {RowRocket, 1}, {{0, 0}}, 1, 0},
      {{"- c"}, {ColumnRocket, 1}, {{0, 0}}, 1, 1},
      // What is already there counts, whatever the level says.
      {{"bK b b c *"}, {Carpet, 99}, {}, 4, 2},
      {{"bT2 b b cT1 *"}, {Ribbon, 0}, {}, 3, 2},
      {{"bU1 b b cU2 *"}, {Stucco, 0}, {}, 2, 1},
      {{"b b b *", "cI e cI s"}, {Infection, 0}, {}, 2, 0},
      {{"cW2 eW1 s *"}, {Plaster, 2}, {{0, 0}, {1, 0}}, 2, 1},
  };
  for (auto& [rows, goal, rocket, before, after] : cases) {
    // The ducklings can't be met here, so the level isn't won before the count is read.
    JudgedBoard board(rows, {.Goals = {goal, {Duckling, 5}}});
    EXPECT_EQ(board.Missing(), before) << NameOf(goal.TaskType);
    if (!rocket.empty()) board.Clear(rocket);
    board.Game.Run(0.4f);
    EXPECT_EQ(board.Missing(), after) << NameOf(goal.TaskType);
  }
}

TEST(EarlierMatch3Goals, PiecesChangeTheNumberWhenTheyHaveFlownThere) {
  JudgedBoard board({"b c e cT1 *"}, {.Goals = {{Candy, 2}, {Ribbon, 0}}});
  // The b has no goal and the tape only loses its layer, so the candy alone takes flight.
  board.Clear({{0, 0}, {1, 0}, {3, 0}});
  board.Game.Run(0.4f);
  EXPECT_EQ(board.Missing(0), 1);
  // The real count is already 1, but the panel waits for the candy to arrive.
  EXPECT_EQ(board.Shown(0), "2");
  EXPECT_EQ(board.Shown(1), "done");
  EXPECT_EQ(board.Parts().Channels->PiecesInFlight->Value(), 1);
  board.Game.Run(0.6f);
  EXPECT_EQ(board.Shown(0), "1");
  EXPECT_EQ(board.Parts().Channels->PiecesInFlight->Value(), 0);
}

// A town that gives 0 moves leaves the choice to the level. The swipe makes three balls meet and
// costs one move.
TEST(EarlierMatch3Goals, MovesAreThoseOfTheTownOrElseOfTheLevel) {
  for (int fromTown : {0, 25}) {
    JudgedBoard board({"b b c b *"}, {.Moves = 30, .Town = [&](GlobalCtx& town) { town.MovesCount = fromTown; }});
    auto& steps = *board.Root()->TaskPanel->UiStepCount;
    int moves = fromTown ? fromTown : 30;
    EXPECT_EQ(steps.GetText(), std::to_string(moves));
    board.Swipe({3, 0}, {2, 0});
    board.Settle();
    EXPECT_EQ(steps.GetText(), std::to_string(moves - 1));
  }
}

// Goals met with the last move are a win, and with moves to spare the level ends early. Four balls
// can't be had from three, which is a loss after the only move but no end while another move is
// left.
TEST(EarlierMatch3Goals, TheLastMoveIsJudgedOnceTheBoardRests) {
  struct Case {
    Lines Rows;
    match3::ElementTypes Goal;
    int Moves;
    std::vector<bool> Ends;
  };
  const Case cases[] = {
      {{"b b c b *"}, {TennisBall, 3}, 1, {true}},
      {{"b b c b *"}, {TennisBall, 3}, 9, {true}},
      {{"b b c b *"}, {TennisBall, 4}, 1, {false}},
      {{"b b c b *"}, {TennisBall, 4}, 2, {}},
      // The eggs come together as the balls have gone.
      {{"e _ _ _ _", "b b c b *", "e _ _ _ _", "e _ _ _ _"}, {Egg, 3}, 1, {true}},
  };
  for (auto& [rows, goal, moves, ends] : cases) {
    JudgedBoard board(rows, {.Goals = {goal}, .Moves = moves});
    // Rows count from the bottom. The balls lie in row 0 of a single row and in row 2 of four, the
    // second from the top.
    int row = int(rows.size()) / 2;
    board.Swipe({3, row}, {2, row});
    board.Game.Run(0.4f);
    // The verdict is known by now, but the board hasn't rested long enough to tell it.
    EXPECT_THAT(board.Ends, IsEmpty());
    board.Game.Run(2);
    EXPECT_EQ(board.Ends, ends) << testing::PrintToString(rows);
  }
}

// The only move is spent with goals still open, so it counts as a loss at first. Active bonuses
// keep HasComeToRest from saying yes until their blasts have met both goals.
TEST(EarlierMatch3Goals, ABonusThatIsYetToGoOffCanStillWin) {
  JudgedBoard board({"@ * b _ b _ s"}, {.Goals = {{TennisBall, 2}, {Spruce, 1}}, .Moves = 1});
  // The ball makes bombs of the others, which take a while to go off.
  board.Swipe({0, 0}, {1, 0});
  board.Game.Run(5);
  EXPECT_THAT(board.Ends, ElementsAre(true));
}

TEST(EarlierMatch3Goals, AWinIsToldOnceItIsStoredAndALossIsReported) {
  std::vector<int> passed;
  // Holds back the town's answer until the test gives it.
  CompletionSource<bool> stored;
  int failed = 0;
  auto town = [&](GlobalCtx& town) {
    // Counted from 0, so the town is told of level 20. It is also the first level after which a
    // review is asked for.
    The<match3::SaveSystem>().Progress().LevelData.Number = 19;
    town.SavePassedLvl = [&](int level, std::function<void()>) {
      passed.push_back(level);
      return stored.GetTask();
    };
    town.LvlFailed = [&](std::function<void()>) {
      ++failed;
      return Task<bool>::Done(true);
    };
  };
  {
    JudgedBoard board({"b b c b *"}, {.Goals = {{TennisBall, 3}}, .Town = town});
    board.Swipe({3, 0}, {2, 0});
    board.Game.Run(3);
    EXPECT_THAT(passed, ElementsAre(20));
    // The board came to rest long ago, so only the missing answer holds the end back.
    EXPECT_THAT(board.Ends, IsEmpty());
    EXPECT_TRUE(board.Root()->Waiting->Owner().IsActiveInScene());
    stored.Complete(true);
    board.Game.Frame();
    EXPECT_FALSE(board.Root()->Waiting->Owner().IsActiveInScene());
    EXPECT_TRUE(board.Parts().Channels->IsWinSaved);
    EXPECT_THAT(board.Ends, ElementsAre(true));
    EXPECT_EQ(The<Preferences>().Text("ReviewRequestFirst"), "Ready");
    EXPECT_EQ(failed, 0);
  }
  // No shuffle can save this one.
  JudgedBoard board({"b c e"}, {.Town = town});
  // The board runs out of moves without a swipe, so the loss comes by way of NoMoveLeft.
  board.Game.Run(3);
  EXPECT_THAT(board.Ends, ElementsAre(false));
  EXPECT_EQ(failed, 1);
}

TEST(EarlierMatch3Goals, WhoLeavesAWonBoardWhileItStillMovesHasWon) {
  std::vector<std::string> told;
  auto town = [&](GlobalCtx& town) {
    town.SavePassedLvl = [&](int level, std::function<void()>) {
      told.push_back(fmt::format("{} passed", level));
      return Task<bool>::Done(true);
    };
    town.Exit = [&] { told.push_back("left"); };
  };
  // With 3 wanted the swipe wins and with 4 it doesn't. Both times the player leaves after 0.4 s,
  // before the level has ended.
  for (int wanted : {3, 4}) {
    JudgedBoard board({"b b c b *"}, {.Goals = {{TennisBall, wanted}}, .Town = town});
    board.Swipe({3, 0}, {2, 0});
    board.Game.Run(0.4f);
    match3::TapOn(board.Game, board.Root()->CloseButton);
    board.Game.Run(3);
  }
  // The win is told before the exit and not again after it, and the second board tells of no win
  // at all.
  EXPECT_THAT(told, ElementsAre("1 passed", "left", "left"));
}

}  // namespace
}  // namespace minigames::match3earlier
