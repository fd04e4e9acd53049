/*
 * Plays the boosters through the real board, with presses, taps and swipes, and checks what the
 * player and the host get to see. BoosterBoard reopens a test board with a host that has counts
 * and notes each charge. Rows are written from the top down while y counts from the bottom, so {0,
 * 1} on a board of two rows is the first chip of the first string.
 */
#include <gmock/gmock.h>

#include "game/minigames/match3/root/BoardHost.h"
#include "game/minigames/match3/test/TestBoard.h"
#include "game/minigames/match3/test/TestScreens.h"
#include "game/minigames/match3/views/BackgroundPiece.h"

namespace match3 {

namespace {

using enum Match3BoosterType;
using testing::ElementsAre;
using testing::ElementsAreArray;
using testing::IsEmpty;

// A board whose host has given the player boosters, with its bar in place.
class BoosterBoard : public TestBoard {
 public:
  explicit BoosterBoard(std::vector<std::string> rows, BoosterCounts counts = {{Hook, 2}, {Brush, 2}, {Eraser, 2}})
      : TestBoard(std::move(rows)) {
    // The feature reads the counts while it is being built, so the host has to be filled in before
    // the level opens again.
    Close();
    The<BoardHost>().Boosters = counts;
    The<BoardHost>().SpendBooster = [this](Match3BoosterType kind) { Charged.push_back(kind); };
    Open();
    WaitASecond();
  }

  void WaitASecond() {
    for (int i = 0; i < 4; ++i) Game.Frame(0.25f);
  }

  BoosterUiButtonView& ButtonOf(Match3BoosterType kind) const {
    // This has to match the pairs that the constructor of BoostersFeature makes.
    auto type = kind == Hook ? BoosterType::Swap : kind == Brush ? BoosterType::RowColumn : BoosterType::Cell;
    return *Root()->Scene->BoosterPanelUiView->AddOrGetButton(type);
  }
  void Press(Match3BoosterType kind) { TapOn(Game, &ButtonOf(kind)); }
  std::string CountOf(Match3BoosterType kind) const { return ButtonOf(kind).Count->GetText(); }
  bool HasOneInHand() const { return Channels().IsBoosterMode->Value(); }

  // After their light has come or gone.
  int LitCells() {
    WaitASecond();
    auto grounds = The<World>().FindAll<BackgroundPiece>();
    // The highlight fades, so only a ground that is nearly opaque counts as lit.
    return int(std::ranges::count_if(grounds, [](auto& one) { return one->Sprite->Color.A > 0.9f; }));
  }

  std::vector<Match3BoosterType> Charged;
};

TEST(Match3Boosters, TheEraserIsSpentAtTheTapAndHitsAMomentLater) {
  BoosterBoard board({"b C -", "e s p"}, {{Eraser, 1}, {Hook, 1}});
  board.Press(Eraser);
  // Of six cells only C stays dark, as the eraser doesn't take canisters.
  EXPECT_EQ(board.LitCells(), 5);
  board.Tap({0, 1});
  EXPECT_EQ(board.CountOf(Eraser), "0");
  board.Press(Hook);
  // The only eraser is spent, which ended booster mode, and the hook can't be taken while the
  // eraser is at work.
  EXPECT_FALSE(board.HasOneInHand());
  EXPECT_THAT(board.Destroyed, IsEmpty());

  board.Game.Run(0.5f);
  EXPECT_THAT(board.Destroyed, ElementsAre("Ball"));
  EXPECT_THAT(board.Charged, ElementsAre(Eraser));
  EXPECT_EQ(board.Channels().MovesSpent->Value(), 0);
  EXPECT_EQ(board.LitCells(), 0);
  board.Press(Eraser);
  EXPECT_FALSE(board.HasOneInHand());
}

TEST(Match3Boosters, AThumbThatRestsOnTheBoardUsesNone) {
  BoosterBoard board({"b C -", "e s p"});
  board.Game.Press(board.OnScreen({0, 1}));
  auto corners = RectOf(board.ButtonOf(Eraser)).WorldCorners();
  // Half the sum of two opposite corners is the middle of the button, pressed here by a second
  // finger.
  board.Game.Press(Vec2(corners[0] + corners[2]) / 2.0f, 1);
  board.Game.Release(1);
  // The first finger went down before the eraser was in hand, so lifting it must not count as a
  // tap on a target.
  board.Game.Release();
  EXPECT_TRUE(board.HasOneInHand());
  EXPECT_EQ(board.CountOf(Eraser), "2");
  board.Tap({0, 1});
  EXPECT_EQ(board.CountOf(Eraser), "1");
}

TEST(Match3Boosters, ABoardRestsOnlyOnceTheEraserHasHit) {
  BoosterBoard board({"bS1", "."}, {{Eraser, 1}});
  board.Press(Eraser);
  board.Tap({0, 1});
  // If this came to rest during the eraser's delay, b would still be in the upper row. After the
  // hit S1 is gone and b has fallen.
  EXPECT_THAT(board.Settle(), IsEmpty());
  EXPECT_THAT(board.RowsWithObstacles(), ElementsAre(".", "b"));
}

TEST(Match3Boosters, TheBrushSweepsItsRowAndThenItsColumnWhoseChipsWaitForIt) {
  BoosterBoard board({"_ d _ _", "_ p _ _", "b c _ e", "_ s _ -"});
  board.Press(Brush);
  board.Tap({1, 1});
  board.Game.Run(0.3f);
  EXPECT_THAT(board.Settle(), IsEmpty());
  // The tapped cell comes first. The row goes left before right in each step, with a hole before
  // the egg, and the column goes down before up: Spruce, Platform, then Duck.
  EXPECT_THAT(board.Destroyed, ElementsAre("Candy", "Ball", "Egg", "Spruce", "Platform", "Duck"));
  EXPECT_THAT(board.Charged, ElementsAre(Brush));
  EXPECT_EQ(board.CountOf(Brush), "1");
  EXPECT_FALSE(board.HasOneInHand());
}

TEST(Match3Boosters, EachHasItsOwnTargetsAmongObstacles) {
  BoosterBoard board({"bS2 .U1 .K . c -"});
  // Each press replaces the booster before it. The brush lights one cell more than the eraser, the
  // one with only .K, because it allows carpet.
  for (auto [kind, targets] : {std::pair(Hook, 2), {Brush, 5}, {Eraser, 4}}) {
    board.Press(kind);
    EXPECT_EQ(board.LitCells(), targets) << NameOf(kind);
  }
  // The eraser came last in the loop and is still in hand. Its hit takes S2 down to S1 and leaves
  // the chip.
  board.Tap({0, 0});
  board.WaitASecond();
  EXPECT_THAT(board.RowsWithObstacles(), ElementsAre("bS1 .U1 .K . c -"));
}

TEST(Match3Boosters, TheHookSwapsByTapsOrASwipeWithoutAMatchAMoveOrABlast) {
  BoosterBoard board({"b c e", "s - *"});
  board.Press(Hook);
  board.Tap({0, 1});
  EXPECT_EQ(board.LitCells(), 3);
  // Picking the first chip is free. Only a finished swap is charged.
  EXPECT_EQ(board.CountOf(Hook), "2");
  board.Tap({1, 1});
  EXPECT_THAT(board.Settle(), IsEmpty());

  board.Press(Hook);
  board.Swipe({1, 0}, {2, 0});
  board.Game.Run(0.3f);
  EXPECT_THAT(board.Settle(), IsEmpty());
  // The taps swapped b with c, and the swipe swapped - with *, which didn't go off.
  EXPECT_THAT(board.Rows(), ElementsAre("c b e", "s * -"));
  EXPECT_THAT(board.Charged, ElementsAre(Hook, Hook));
  EXPECT_EQ(board.Channels().MovesSpent->Value(), 0);
  EXPECT_EQ(board.LitCells(), 0);
}

TEST(Match3Boosters, OneThatIsPutAwayOrRefusedCostsNothing) {
  using Deed = std::function<void(BoosterBoard&)>;
  // Picks up the chip at {0, 0} first, so that the deed meets a hook that is halfway through its
  // swap.
  auto grabAnd = [](Deed then) { return [then](BoosterBoard& board) { board.Tap({0, 0}), then(board); }; };
  const std::tuple<std::string, Match3BoosterType, Deed> cases[] = {
      {"its button again", Brush, [](auto& board) { board.Press(Brush); }},
      {"a hole", Eraser, [](auto& board) { board.Tap({2, 1}); }},
      {"beside the board", Brush, [](auto& board) { board.Tap({0, -2}); }},
      {"the tutorial", Eraser, [](auto& board) { board.Channels().IsTutorMode->Set(true), board.Press(Eraser); }},
      {"the end", Hook, grabAnd([](auto& board) { board.Channels().IsLevelEnd->Set(true), board.Press(Hook); })},
      {"the same chip", Hook, grabAnd([](auto& board) { board.Tap({0, 0}); })},
      {"a diagonal", Hook, [](auto& board) { board.Swipe({0, 0}, {1, 1}); }},
      {"a neighbour that is held", Hook, grabAnd([](auto& board) {
         board.Parts().Holding->Hold(board.Board().Grid.ChipAt({1, 0}));
         board.Tap({1, 0});
       })},
  };
  const std::vector<std::string> rows{"b c _", "e s -"};
  for (auto& [name, kind, deed] : cases) {
    SCOPED_TRACE(name);
    // A fresh board for each case, so that no count or mode carries over.
    BoosterBoard board(rows);
    board.Press(kind);
    // A failure here leaves the whole test, as the cases mean nothing without a booster in hand.
    ASSERT_TRUE(board.HasOneInHand());
    deed(board);
    board.Game.Frame(0.3f);
    EXPECT_EQ(board.LitCells(), 0);
    EXPECT_FALSE(board.HasOneInHand());
    EXPECT_EQ(board.CountOf(kind), "2");
    EXPECT_THAT(board.Charged, IsEmpty());
    EXPECT_THAT(board.Rows(), ElementsAreArray(rows));
  }
}

TEST(Match3Boosters, AnotherButtonChangesTheBoosterButNoneIsTakenWhileChipsMove) {
  BoosterBoard board({"b c e -"});
  board.Swipe({0, 0}, {1, 0});
  // The swap is still under way, and TryActivate refuses while any chip is on the move.
  board.Press(Hook);
  EXPECT_FALSE(board.HasOneInHand());
  board.Settle();

  board.Press(Hook);
  board.Tap({0, 0});
  // This drops the hook along with the chip it had picked, so the next tap erases instead of
  // swapping.
  board.Press(Eraser);
  board.Tap({1, 0});
  board.Game.Run(0.6f);
  // b is still first, so the swipe without a match was taken back, and only c is gone.
  EXPECT_THAT(board.Rows(), ElementsAre("b . e -"));
  EXPECT_THAT(board.Charged, ElementsAre(Eraser));
}

TEST(Match3Boosters, CountsAreTheHostsAndPlentyOfWhatNobodyCounts) {
  {
    BoosterBoard board({"b c -"}, {{Brush, 7}, {Eraser, 0}});
    EXPECT_EQ(board.CountOf(Brush), "7");
    EXPECT_EQ(board.CountOf(Eraser), "0");
    EXPECT_FALSE(board.ButtonOf(Eraser).Button->IsInteractable);
    // The hook isn't among the host's counts, so it gets the default.
    EXPECT_EQ(board.CountOf(Hook), "100");
  }
  // Here the host was given no counts at all.
  TestBoard alone({"b c -"});
  EXPECT_EQ(alone.Channels().HooksAvailable->Value(), 100);
}

TEST(Match3Boosters, AFailingHostDoesNotStopOneAndAClosedLevelDoes) {
  BoosterBoard board({"b c e s p d -"});
  board.Close();
  // Replaced between closing and opening, since the constructor of BoosterBoard has already set a
  // function that works.
  The<BoardHost>().SpendBooster = [](Match3BoosterType) { throw InvalidOperation("no backend"); };
  board.Open();
  board.Game.Run(1);
  board.Game.ExpectError("Exception upon spending Match3 booster!");
  board.Press(Brush);
  board.Tap({0, 0});
  board.Game.Run(0.3f);
  // The error was only logged, and the brush did its work all the same.
  EXPECT_FALSE(board.Destroyed.empty());

  board.Press(Eraser);
  board.Tap({5, 0});
  // The level closes right after the tap. Two more seconds give anything left waiting time to run,
  // and nothing may survive.
  board.Close();
  board.Game.Run(2);
  EXPECT_THAT(board.Game.Survivors(), IsEmpty());
}

}  // namespace
}  // namespace match3
