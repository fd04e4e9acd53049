/*
 * Plays whole games on small boards written as text, and checks what must hold between moves and
 * after the end. The seeded games alternate between `Settle`, which lets the board come to rest,
 * and `PlayATurn`, which makes a legal move and then perhaps a flurry of blind ones. The single
 * tests cover repeatable games, replays, closing in the middle of the action, and starting through
 * the host. Random touches come from a local `whim`, apart from the seed that the board gets.
 */
#include "game/minigames/match3/root/Level.h"

#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "engine/math/Vector.h"
#include "engine/random/Random.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"
#include "engine/sound/Sounds.h"
#include "engine/streams/Command.h"
#include "engine/test/TestGame.h"
#include "engine/text/Text.h"
#include "game/minigames/match3/board/BoardEvents.h"
#include "game/minigames/match3/board/CellGrid.h"
#include "game/minigames/match3/config/Directions.h"
#include "game/minigames/match3/debug/InputRecordLogic.h"
#include "game/minigames/match3/debug/PracticeHost.h"
#include "game/minigames/match3/debug/RandomSeedOverrideOptions.h"
#include "game/minigames/match3/root/BoardHost.h"
#include "game/minigames/match3/root/EntryPoint.h"
#include "game/minigames/match3/test/TestBoard.h"

namespace match3 {

namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::PrintToString;
using testing::Range;
using testing::SizeIs;
using testing::TestWithParam;
using Rows = std::vector<std::string>;

const Rows Garden{"_ .! .! .! .! .! _", ".! . . . . . .!", ". . * _ - . .",
                  ". . . . . . .",      ". @ . . . > .",   "_ . . . . . _"};

const Rows Junkyard{".!  .!  .!  .!  _   .]a .!", "C   .   bT2 .   .!  .   .",  ".U2 .U1 .   3   .   cW2 .",
                    ".K  .K  *T1 .   .   .   >",  "ES2 .   .   sW1 .   .   eI", "pS3 .   .[a @   -   .   bI"};

// The cell is drawn from the whole grid, and a swipe from its edge can point outside, so the board
// has to put up with senseless touches too.
void SwipeAnywhere(TestBoard& board, Random& whim) {
  IntVec2 size = board.Board().Grid.Size(), cell(whim.Int(0, size.x), whim.Int(0, size.y));
  // The coin is tossed only for a chip that can be activated: 1 sets it off, 0 swipes it. For
  // other chips nothing is drawn, so the further course of `whim` depends on the board.
  board.Board().IsActivatable(board.Board().Grid.ChipAt(cell)) && whim.Int(0, 2)
      ? board.SetOff(cell)
      : board.Swipe(cell, cell + Directions::Sides[whim.Int(0, 4)]);
}

// Makes a move, and some more without waiting for what comes of it.
void PlayATurn(TestBoard& board, Random& whim, int haste) {
  auto moves = board.Moves();
  // There may be no move although `CanGoOn` was true, when just a bonus is left. Without haste
  // such a turn passes with nothing done.
  if (!moves.empty()) {
    auto [from, to] = moves[whim.Int(0, int(moves.size()))];
    board.Swipe(from, to);
  }
  for (int i = 0; i < haste; ++i) {
    // These short frames leave earlier moves under way when the next touch comes. A haste of 20
    // takes between 0.2 and 2 seconds of game time in all.
    board.Game.Frame(whim.Float(0.01f, 0.1f));
    SwipeAnywhere(board, whim);
  }
}

// A bonus counts as well as a move, since setting one off changes the board even where no swap
// would.
bool CanGoOn(TestBoard& board) {
  auto isBonus = [&](Cell* cell) { return board.Board().IsActivatable(cell->ChipEntity); };
  return !board.Moves().empty() || std::ranges::any_of(board.Board().Grid.GetActiveCells(), isBonus);
}

// The parameter is the seed, for the board as well as for the touches.
class Match3Games : public TestWithParam<int> {};

TEST_P(Match3Games, AllIsInOrderWheneverTheBoardRests) {
  constexpr float Frame = 1 / 30.0f;
  int seed = GetParam();
  // Odd seeds play with four entries in the bag, even ones with six, so both mixtures are covered.
  TestBoard board(Garden, {.Bag = seed % 2 ? "b c e s" : "b c e s p d", .Seed = seed});
  Random whim(seed);
  for (int turn = 0; turn < 10; ++turn) {
    SCOPED_TRACE(fmt::format("turn {}", turn));
    ASSERT_THAT(board.Settle(Frame), IsEmpty()) << PrintToString(board.Rows());
    // A board without a way on gets up to 70 frames of 0.1 seconds, that is 7 seconds, to find one
    // by itself before the test fails.
    for (int i = 0; i < 70 && !CanGoOn(board); ++i) board.Game.Frame(0.1f);
    ASSERT_TRUE(CanGoOn(board));
    // A chip lost or made twice in the turn before would upset this balance of chips and active
    // cells.
    ASSERT_EQ(board.ChipCount(), int(board.Board().Grid.GetActiveCells().size()));
    // A move is either still an event in the world or already counted in `MovesSpent`. The sum
    // shows that none is dropped or paid for twice.
    ASSERT_EQ(board.Board().World.Filter<UserStepAppliedEvent>().Count() + board.Channels().MovesSpent->Value(),
              board.MovesMade);
    // Even turns add no haste, odd ones add 20 blind touches: turn 3 gives 3 % 2 * 20 = 20.
    PlayATurn(board, whim, turn % 2 * 20);
  }
  // Fewer than the ten turns, because a turn that finds no legal move makes none of its own.
  EXPECT_GE(board.MovesMade, 5);
  EXPECT_THAT(board.Ends, IsEmpty());
}

// Chips and active cells aren't compared here, nor is a way on demanded. What counts is that the
// board comes to rest in order after each turn.
TEST_P(Match3Games, AlsoAmidAllObstacles) {
  TestBoard board(Junkyard, {.Bag = "b5 c5 e5 s5 C", .Seed = GetParam()});
  Random whim(GetParam());
  for (int turn = 0; turn < 8; ++turn) {
    ASSERT_THAT(board.Settle(1 / 30.0f), IsEmpty()) << PrintToString(board.RowsWithObstacles());
    PlayATurn(board, whim, turn % 2 * 20);
  }
  EXPECT_GE(board.MovesMade, 3);
}

// The end of the range is left out, so the seeds are 1 to 6.
INSTANTIATE_TEST_SUITE_P(Seeds, Match3Games, Range(1, 7));

TEST(Match3Level, TheSameSeedAndTouchesGiveTheSameGame) {
  auto play = [](int seed, int looks) {
    TestBoard board(Garden, {.Seed = seed});
    // The shared random source gets a seed of its own after the board is made. Changing it must
    // not change the game, so nothing that decides the outcome may draw from it.
    The<Random>().SetSeed(looks);
    // The same touches in each game, as long as the boards stay alike.
    Random whim(1);
    board.Settle(0.05f);
    PlayATurn(board, whim, 40);
    board.Settle(0.05f);
    return std::pair(board.Rows(), board.Destroyed);
  };
  auto first = play(7, 1);
  EXPECT_EQ(play(7, 2), first);
  // The counterpart: were the board's seed ignored, the checks above would pass all the same.
  EXPECT_NE(play(8, 1), first);
}

TEST(Match3Level, AReplayGivesTheRecordedGameAndLeavesItsSeedToNobody) {
  TestBoard board({".! .! .! .!", "b b c b"}, {.Seed = 42});
  board.Settle();
  auto recorder = board.Root()->RunningLevel()->Recorder();
  // Recording starts once the board rests, so the swipe below is the one touch that it holds.
  recorder->SetRecording(true);
  // Swapping the last two of `b b c b` gives `b b b c`, three alike in a row.
  board.Swipe({3, 0}, {2, 0});
  board.Settle();
  recorder->Save();
  auto played = board.Rows();
  board.Close();

  AddTo(board.Game, New<RandomSeedOverrideOptions>())->DoNotOverride();
  // This has to be set before the board opens again, for the game to play itself from the start.
  The<BoardHost>().IsAutoPlay = true;
  board.Open();
  board.Game.Run(1);
  board.Settle();
  // One move by the swipe and one by the replay, as the count goes on across the closing.
  EXPECT_EQ(board.MovesMade, 2);
  EXPECT_EQ(board.Rows(), played);
  // A seed left over from the replay would turn up here and settle later games as well.
  EXPECT_EQ(RandomSeedOverrideOptions::NewSeed(), std::nullopt);
}

TEST(Match3Level, EndsOnceAndLeavesNothingWhenItIsClosedInMidExplosion) {
  TestBoard board({"b c e s p d", "@ > c - * b", "e s b e s c"});
  board.Swipe({0, 1}, {1, 1});
  board.Game.Run(0.5f);
  // The second swipe comes half a second after the first, so that the effects of both overlap.
  board.Swipe({3, 1}, {4, 1});
  board.Game.Run(0.3f);
  // Without a rocket in flight the closing below would prove little.
  ASSERT_GT(board.Channels().ActiveRockets->Value(), 0);
  board.Root()->End(true);
  board.Root()->End(false);
  // The first verdict stands, and the contrary one after it isn't passed on.
  EXPECT_THAT(board.Ends, ElementsAre(true));

  board.Close();
  // Four seconds give delayed work of the closed level time to show itself before the survivors
  // are counted.
  board.Game.Run(4);
  EXPECT_THAT(board.Game.Survivors(), IsEmpty());
}

TEST(Match3Level, PlaysTheHostsLevelWithItsSoundsOrSaysThatThereIsNone) {
  TestGame game;
  Instantiate(New<SceneObject>())->AddComponent<PracticeHost>();
  auto& host = The<BoardHost>();
  int loads = 0;
  host.GameLoaded = New<Command<>>();
  AddTo(game, host.GameLoaded->Subscribe([&] { ++loads; }));
  host.TestLevels = true;
  host.AvailableSteps = 7;
  auto start = [&](int number) {
    // The number is set before the entry point is made, and the short run lets the level start.
    host.LevelNumber = number;
    auto root = Instantiate(The<Assets>().Load<EntryPoint>("match3/Board"));
    game.Run(0.1f);
    return root;
  };

  // Announced beforehand, since the error is logged during the start.
  game.ExpectError("LevelConfig not available:999");
  EXPECT_FALSE(start(999)->RunningLevel());
  EXPECT_EQ(loads, 0);

  auto root = start(3);
  EXPECT_EQ(root->RunningLevel()->Parts().Config->Gravity, Directions::Right);
  // The 7 steps come from the host, not from the level.
  EXPECT_EQ(root->Channels()->MovesAvailable->Value(), 7);
  EXPECT_EQ(loads, 1);
  EXPECT_TRUE(The<Sounds>().IsPlaying("event:/MiniGames/Match3/Theme"));

  // Counted first, because the scene has texts of its own and only the increase matters.
  auto texts = The<World>().FindAll<Text>().size();
  root->Channels()->DebugAirplaneTargetWeights->Set(true);
  EXPECT_THAT(The<World>().FindAll<Text>(), SizeIs(texts + 40));
}

}  // namespace
}  // namespace match3
