/*
 * Plays swipes and taps on boards written as text and checks what is left, how many moves were
 * counted and which bonuses were used. Rows are written from the top, while y counts from the
 * bottom, so in a board of two rows (1, 1) is in the first line. A move is one announcement of
 * Swapped; swaps that are taken back and those by the hook don't make one.
 */
#include "game/minigames/match3earlier/input/PickerTile.h"

#include <gmock/gmock.h>

#include "engine/input/Input.h"
#include "game/minigames/match3/data/SaveSystem.h"
#include "game/minigames/match3earlier/test/TestBoard.h"

namespace minigames::match3earlier {

namespace {

using testing::ElementsAre;
using Lines = std::vector<std::string>;

// A board that writes down the moves and the bonuses.
struct PlayedBoard : TestBoard {
  explicit PlayedBoard(Lines rows) : TestBoard(std::move(rows)) {
    auto& channels = *Parts().Channels;
    AddTo(Game, channels.Swapped->Subscribe([this] { ++Moves; }));
    AddTo(Game, channels.UseBonus->Subscribe([this](auto& bonus, float, auto& target) {
      // None stands for a bonus that was set off without a partner.
      Bonuses.push_back({bonus->Type, target ? target->Type : PieceType::None});
    }));
  }

  int Moves = 0;
  std::vector<std::pair<PieceType, PieceType>> Bonuses;
};

TEST(EarlierMatch3Picker, ASwapStandsIfItDoesSomething) {
  struct Case {
    Lines Before;
    IntVec2 From, To;
    Lines After;
    int Moves;
  };
  // In the first case the swap makes a row of three in both lines, and all six go. In the second
  // only the lower line matches, and the upper one falls into its place. Rows shows pieces without
  // their blockers, so the tape on `cT2` is missing from the expected text.
  const Case cases[] = {
      {{"b c b", "c b c"}, {1, 1}, {1, 0}, {". . .", ". . ."}, 1},
      {{"b c b", "c e c"}, {1, 1}, {1, 0}, {". . .", "b e b"}, 1},
      {{"b c e"}, {0, 0}, {1, 0}, {"b c e"}, 0},
      // The bonus comes where the finger went.
      {{"_ b _ _", "b c b b"}, {1, 1}, {1, 0}, {"_ . _ _", "c | . ."}, 1},
      // Neither aslant nor from or to under a blocker, nor into a hole or a gap.
      {{"b c b", "c b c"}, {0, 0}, {1, 1}, {"b c b", "c b c"}, 0},
      {{"b cT2 b", "c b c"}, {1, 1}, {1, 0}, {"b c b", "c b c"}, 0},
      {{"b . _"}, {0, 0}, {1, 0}, {"b . _"}, 0},
      {{"b * c"}, {0, 0}, {1, 0}, {". . ."}, 1},
      // A rainbow ball has no use for a block.
      {{"4 @ c"}, {0, 0}, {1, 0}, {"4 @ c"}, 0},
  };
  for (auto& [before, from, to, after, moves] : cases) {
    PlayedBoard board(before);
    board.Swipe(from, to);
    EXPECT_TRUE(board.Settle());
    EXPECT_EQ(board.Rows(), after) << testing::PrintToString(before);
    EXPECT_EQ(board.Moves, moves) << testing::PrintToString(before);
  }
}

// Within a single frame, a thumb on its way aslant only clips the cell that it means.
TEST(EarlierMatch3Picker, AQuickSlantedSwipeSwapsWithTheFirstCellOnItsWay) {
  PlayedBoard board({"e s p c", "b c b b"});
  Vec2 origin = board.OnScreen({0, 0}), cell = board.OnScreen({1, 1}) - origin;
  board.Game.Press(origin + Vec2(-0.15f, 0.05f) * cell);
  // The first place rounds to (1, 1), which is aslant of the start. On the way there the finger is
  // in (1, 0) from x = 0.5 to about 0.93, where y is still below 0.5, and that makes the row of
  // three.
  for (Vec2 place : {Vec2(1.05f, 0.55f), {2.25f, 1.05f}}) The<Input>().Move(0, origin + place * cell);
  board.Game.Release();
  board.Settle();
  EXPECT_EQ(board.Moves, 1);
}

TEST(EarlierMatch3Picker, TwoTapsSwapOrSetOffABonusThatIsPaidForOnce) {
  PlayedBoard board({"b b c b", "* - s e"});
  board.Tap({2, 1});
  // The second tap is beside the first, so the ball goes from 2 to 3 and the other one completes
  // the row.
  board.Tap({3, 1});
  board.Settle();
  EXPECT_THAT(board.Rows(), ElementsAre(". . . c", "* - s e"));

  // The first tap selects the bomb and the second sets it off. The other two mustn't use it or
  // count again, which leaves one move for the swap and one for the bomb.
  for (int i = 0; i < 4; ++i) board.Tap({0, 0});
  EXPECT_EQ(board.Moves, 2);
  // The bomb is about to go, so it can't be swapped with the rocket any more.
  board.Swipe({0, 0}, {1, 0});
  board.Settle();
  EXPECT_EQ(board.Moves, 2);
  EXPECT_THAT(board.Bonuses, ElementsAre(std::pair(PieceType::Bomb_9, PieceType::None)));
}

TEST(EarlierMatch3Picker, ABonusGoesOffWithWhatItWasSwappedWith) {
  // Dragged either way, the rocket is named as the bonus and the ball as its partner.
  for (int from : {0, 1}) {
    PlayedBoard board({"- b c"});
    board.Swipe({from, 0}, {1 - from, 0});
    board.Settle();
    EXPECT_THAT(board.Bonuses, ElementsAre(std::pair(PieceType::RowRocket_7, PieceType::TennisBall_1)));
  }
}

TEST(EarlierMatch3Picker, TheHookSwapsWithoutAMatchOrAMove) {
  PlayedBoard board({"b c e"});
  auto& hooks = The<match3::SaveSystem>().Progress().ListBoosterData[0];
  hooks.Number = 2;
  auto& booster = board.Parts().Channels->CurrentBooster;
  booster->Set(match3::BoosterType::Swap);
  board.Tap({0, 0});
  // The pieces stay swapped though nothing matches, and one of the two hooks is spent.
  board.Tap({1, 0});
  board.Settle();
  EXPECT_THAT(board.Rows(), ElementsAre("c b e"));
  EXPECT_EQ(std::pair(board.Moves, hooks.Number), std::pair(0, 1));
  EXPECT_FALSE(booster->Value());

  // A tap elsewhere puts it away.
  booster->Set(match3::BoosterType::Swap);
  board.Tap({0, 0});
  // This cell is two away from the hooked piece, so the hook is put away unspent.
  board.Tap({2, 0});
  EXPECT_FALSE(booster->Value());
  EXPECT_EQ(hooks.Number, 1);
}

TEST(EarlierMatch3Picker, NothingCanBeTouchedThatIsNotToBeNorAfterTheEnd) {
  PlayedBoard board({"b b c b"});
  auto& channels = *board.Parts().Channels;
  channels.TouchableCells = std::vector{IntVec2(0, 0)};
  // The ball at 3 would complete a row of three at 2, so it is the refused press alone that keeps
  // the moves at 0.
  board.Swipe({3, 0}, {2, 0});
  channels.TouchableCells.reset();
  channels.IsWinning->Execute(false);
  board.Swipe({3, 0}, {2, 0});
  board.Settle();
  EXPECT_EQ(board.Moves, 0);
}

TEST(EarlierMatch3Picker, WhatComesToMatchWhileASwapIsUndoneGoesAndNothingElse) {
  // The third ball lands beside the other two while one of them is away, or on its way back.
  for (float wait = 0.1f; wait < 0.45f; wait += 0.03f) {
    // The ball falls down the third column to the lowest row, where two wait on its left. The
    // swipe takes the nearer one up and finds no match there. Whenever the third lands, exactly
    // these three must go, and the bomb beside them must stay.
    TestBoard board({"_ _ b _", "_ _ . _", "s p . s", "b b . *"});
    board.Game.Run(wait);
    board.Swipe({1, 0}, {1, 1});
    board.Game.Run(1.5f);
    EXPECT_EQ(board.Destroyed, std::vector(3, PieceType::TennisBall_1)) << wait;
  }
}

}  // namespace
}  // namespace minigames::match3earlier
