/*
 * Plays whole boards through taps on the booster bar and on cells, then compares the rows, the
 * counts on the buttons and the booster in hand. Rows are written as text, one token for each
 * cell. Without a town each booster starts at 15, so 14 means that one was spent; tests with a
 * town hand in their own counts and start a session so that these are taken over.
 */
#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "game/minigames/match3/data/SaveSystem.h"
#include "game/minigames/match3/test/TestScreens.h"
#include "game/minigames/match3earlier/test/TestBoard.h"

namespace minigames::match3earlier {

namespace {

using enum match3::BoosterType;
using data::Match3BoosterType;
using match3::BoosterType;
using testing::ElementsAre;

// A board with its bar in place.
struct BoosterBoard : TestBoard {
  explicit BoosterBoard(std::vector<std::string> rows, const Options& options = {})
      : TestBoard(std::move(rows), options) {
    // Gives the bar's show animation time to run before a button is tapped.
    Game.Run(0.8f);
  }

  match3::BoosterUiButtonView& ButtonOf(BoosterType type) const { return *Root()->BoosterPanel->AddOrGetButton(type); }
  void Press(BoosterType type) { match3::TapOn(Game, &ButtonOf(type)); }
  std::string CountOf(BoosterType type) const { return ButtonOf(type).Count->GetText(); }
  std::optional<BoosterType> InHand() const { return Parts().Channels->CurrentBooster->Value(); }
};

TEST(EarlierMatch3Boosters, AreTakenInHandByOneTapAndPutAwayByAnother) {
  BoosterBoard board({"b c *"});
  board.Press(Cell);
  EXPECT_EQ(board.InHand(), Cell);
  // Another booster takes the place of the first directly, with no need to put that away.
  board.Press(RowColumn);
  EXPECT_EQ(board.InHand(), RowColumn);
  board.Press(RowColumn);
  EXPECT_EQ(board.InHand(), std::nullopt);
}

TEST(EarlierMatch3Boosters, TheEraserTakesOneCellAndIsNotWasted) {
  struct Case {
    std::string Before, After, Count;
  };
  // The first three are spent: a piece goes, a blocker loses one layer and keeps its piece, and
  // one piece is hit without a change to the row. The last two are refused by `CanErase`, so the
  // count stays at 15 and the eraser in hand.
  const Case cases[] = {{"b c *", ". c *", "14"},
                        {"bS2 c *", "bS1 c *", "14"},
                        {"2 c *", "2 c *", "14"},
                        {"C c *", "C c *", "15"},
                        {". c *", ". c *", "15"}};
  for (auto& [before, after, count] : cases) {
    BoosterBoard board({before});
    board.Press(Cell);
    board.Tap({0, 0});
    board.Game.Run(1.2f);
    EXPECT_THAT(board.RowsWithBlockers(), ElementsAre(after));
    EXPECT_EQ(board.CountOf(Cell), count) << before;
    EXPECT_EQ(board.InHand(), count == "14" ? std::nullopt : std::optional(Cell)) << before;
  }
}

TEST(EarlierMatch3Boosters, TheBrushSweepsItsRowAndColumnAndTakesCarpetAlong) {
  // On the first board the carpet lies left of the tapped cell, so it doesn't reach that cell or
  // the right arm, and `cS1` only loses its blocker. On the second the tapped cell has carpet,
  // which spreads both ways and past the hole.
  const std::pair<std::vector<std::string>, std::vector<std::string>> cases[] = {
      {{"_ d _ _ _", "bK p _ e cS1", "_ s _ _ *"}, {"_ . _ _ _", ".K . _ . c", "_ . _ _ *"}},
      {{"_ _ _ _ _", "b pK _ e s", "_ _ _ _ *"}, {"_ _ _ _ _", ".K .K _ .K .K", "_ _ _ _ *"}},
  };
  for (auto& [before, after] : cases) {
    BoosterBoard board(before);
    board.Press(RowColumn);
    board.Tap({1, 1});
    // Still before the row's delay of 0.35 s, so only the tapped piece has gone.
    board.Game.Run(0.1f);
    EXPECT_THAT(board.Destroyed, ElementsAre(PieceType::Platform_5));
    board.Game.Run(2);
    EXPECT_EQ(board.RowsWithBlockers(), after);
    EXPECT_EQ(board.CountOf(RowColumn), "14");
  }
}

TEST(EarlierMatch3Boosters, AnEmptyEntryInTheirListIsPassedOver) {
  BoosterBoard board({"b c *"}, {.Town = [](GlobalCtx&) {
                       auto& list =
                           The<Assets>().Load<match3::StaticDataListBooster>("config/match3-earlier/Boosters")->List;
                       // A null as second entry must not keep the bar from making its buttons.
                       list.insert(list.begin() + 1, nullptr);
                     }});
  EXPECT_EQ(board.CountOf(Cell), "15");
}

TEST(EarlierMatch3Boosters, AHookThatIsPutAwayOrHasLostItsPieceSwapsNothing) {
  BoosterBoard board({"b c e *"});
  board.Press(Swap);
  board.Tap({0, 0});
  // Puts the hook away between the two taps, so the second tap finds no booster in hand.
  board.Press(Swap);
  board.Tap({1, 0});
  board.Settle();
  EXPECT_THAT(board.Rows(), ElementsAre("b c e *"));

  board.Press(Swap);
  board.Tap({0, 0});
  // The held piece goes, so the next tap has to take hold anew and the one after it swaps `c` with
  // `e`. The count of 14 at the end shows that neither the hook put away nor the lost piece cost
  // anything.
  board.Clear({{0, 0}});
  board.Game.Run(0.3f);
  board.Tap({1, 0});
  board.Tap({2, 0});
  board.Settle();
  EXPECT_THAT(board.Rows(), ElementsAre(". e c *"));
  EXPECT_EQ(board.CountOf(Swap), "14");
}

TEST(EarlierMatch3Boosters, TheTownGivesThemWhenALevelIsStartedThereAndHearsOfEachThatIsSpent) {
  // The brush is left out on purpose: a kind that the town doesn't list counts as 0, and its
  // button can't be pressed.
  api::BoosterCounts counts{{Match3BoosterType::Eraser, 1}, {Match3BoosterType::Hook, 2}};
  // Keeps `SpendBooster` from sending a request, while the town's count still goes down.
  auto isEmulator = New<Property<bool>>(true);
  BoosterBoard board({"b c *"}, {.Town = [&](GlobalCtx& town) {
                       town.Boosters = [&]() -> api::BoosterCounts& { return counts; };
                       town.IsEmulator = isEmulator;
                       The<match3::SaveSystem>().Progress().SessionData.IsStartSession = true;
                     }});
  EXPECT_THAT((std::vector{board.CountOf(Cell), board.CountOf(RowColumn), board.CountOf(Swap)}),
              ElementsAre("1", "0", "2"));
  board.Press(RowColumn);
  EXPECT_EQ(board.InHand(), std::nullopt);
  board.Press(Cell);
  board.Tap({0, 0});
  EXPECT_EQ(counts.at(Match3BoosterType::Eraser), 0);
  board.Press(Cell);
  EXPECT_EQ(board.InHand(), std::nullopt);
  // The flag is used up when the bar is made, so that the town's numbers are taken over only once.
  EXPECT_FALSE(The<match3::SaveSystem>().Progress().SessionData.IsStartSession);
}

// From then on the town doesn't know any more how many there are.
TEST(EarlierMatch3Boosters, OneThatIsInUseWhenTheLevelIsWonIsSpentBeforeTheTownHearsOfThat) {
  for (auto [type, kind] : {std::pair(Cell, Match3BoosterType::Eraser), std::pair(Swap, Match3BoosterType::Hook)}) {
    api::BoosterCounts counts{{kind, 1}};
    // Stays empty unless the win is reported, so the check at the end also fails if the level was
    // never won.
    std::optional<int> left;
    BoosterBoard board({"b c e *"}, {.Goals = {{match3::TaskType::TennisBall, 1}}, .Town = [&](GlobalCtx& town) {
                                       town.Boosters = [&]() -> api::BoosterCounts& { return counts; };
                                       town.IsEmulator = New<Property<bool>>(true);
                                       town.SavePassedLvl = [&](int, std::function<void()>) {
                                         // Taken at the moment the win is saved; a count that went
                                         // down only afterwards would show as 1.
                                         left = counts.at(kind);
                                         return Task<bool>::Done(true);
                                       };
                                       The<match3::SaveSystem>().Progress().SessionData.IsStartSession = true;
                                     }});
    board.Press(type);
    if (type == Swap) {
      board.Tap({1, 0});
      board.Tap({2, 0});
      // The swap alone doesn't win. Clearing the first cell right after it reaches the goal while
      // the hook has just been used; the eraser does so by its own hit.
      board.Clear({{0, 0}});
    } else {
      board.Tap({0, 0});
    }
    board.Game.Run(1);
    EXPECT_EQ(left, 0) << board.CountOf(type);
  }
}

}  // namespace
}  // namespace minigames::match3earlier
