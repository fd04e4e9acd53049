/*
 * Plays a level by touching the screen, and checks the game as it goes. PlayLevel alternates
 * between a wait for rest, which ends in an inspection, and one turn, until the level is over or a
 * fault is noted. A turn follows the tutorial, waits for something the game owes, or makes a move
 * chosen from a fresh BoardSketch. `_movesSeen` is the bot's own count, fed by the board's signals
 * and held against the game's counters at each rest.
 */
#include "game/minigames/match3/bot/Bot.h"

#include "engine/scene/World.h"
#include "game/minigames/match3/bot/BoardInspection.h"
#include "game/minigames/match3/bot/MoveJudge.h"
#include "game/minigames/match3/bot/MoveValues.h"
#include "game/minigames/match3/stage/BoardCameraSystem.h"
#include "game/minigames/match3/tutorial/SimpleBubble.h"

namespace match3 {

namespace {

// In seconds of the game's time. After `Calm`, the last bounce is over, the infection has spread and an eraser has hit.
constexpr double Calm = 0.5;

}  // namespace

// The base copies Frame before `ctx` is moved from, as bases are initialised first. The members
// follow in the order of their declaration, and `_boostersInAll` reads `_channels`, so it must
// stay below that. The limit is the moves left plus those spent, so a level may be joined midway:
// 18 left and 2 spent make 20.
Bot::Bot(Ctx ctx)
    : BotBase(ctx.Frame),
      _ctx(std::move(ctx)),
      _level(_ctx.Root->RunningLevel()->Parts()),
      _channels(*_level.Channels),
      _whim(_ctx.Seed),
      _moveLimit(_channels.MovesAvailable->Value() + _channels.MovesSpent->Value()),
      _movesSeen(_channels.MovesSpent->Value()) {
  AddTo(_listening, _channels.ChipActivated->Subscribe([this] { ++_movesSeen; }));
  // A swap by a booster costs no move, so it isn't counted.
  AddTo(_listening,
        _channels.ChipsSwapped->Subscribe([this](IntVec2, IntVec2, bool byBooster) { _movesSeen += !byBooster; }));
}

Bot::Outcome Bot::PlayLevel() {
  // The wait also comes before the first turn, so no move is chosen on a board that hasn't been
  // inspected.
  for (WaitForRest(); _faults.empty() && !IsOver(); WaitForRest()) TakeTurn();
  if (_faults.empty()) {
    Check(!Within(Patience, [this] { return _channels.IsGameEnd->Value(); }), "the level is decided, and doesn't end");
    Check(_channels.IsWin->Value() && !OpenGoals().empty(), "the level is won with a goal open");
  }
  return {_channels.IsWin->Value(), _channels.MovesSpent->Value(), _faults};
}

void Bot::WaitForRest() {
  bool rests = BotBase::WaitForRest(
      Calm, [this] { return IsBoardCalm(_level); }, [this] { return _channels.IsGameEnd->Value(); });
  Check(!rests, "the board never rests");
  // The wait also ends when the level does, perhaps with chips still moving, and such a board
  // isn't fit for inspection.
  if (rests && !IsOver()) Inspect();
}

void Bot::Inspect() {
  std::ranges::move(FaultsOf(_level), std::back_inserter(_faults));
  int spent = _channels.MovesSpent->Value(), left = _channels.MovesAvailable->Value();
  // With a limit of 20 and 6 moves seen, the game must count 6 spent and 14 left.
  Check(spent != _movesSeen || left != std::max(0, _moveLimit - spent),
        fmt::format("of {} moves {} were made, {} are counted and {} are left", _moveLimit, _movesSeen, spent, left));
  // Using a booster shifts one from available to spent, so the sum must stay what it was at the
  // start.
  Check(BoostersInAll() != _boostersInAll, "boosters don't add up");
}

// Those that are left and those that are spent.
int Bot::BoostersInAll() const {
  int all = 0;
  for (auto& count : {_channels.HooksAvailable, _channels.HooksSpent, _channels.BrushesAvailable,
                      _channels.BrushesSpent, _channels.ErasersAvailable, _channels.ErasersSpent}) {
    all += std::abs(count->Value());
  }
  return all;
}

// The cases that only wait come first, since a move is of use only when no tutorial is due, a goal
// is open and a move is left. Each wait has a limit, so a game that is stuck ends in a fault and
// not in a hang.
void Bot::TakeTurn() {
  constexpr int MostRefusals = 5;
  if (_channels.IsTutorMode->Value()) return FollowTutorial();
  if (AwaitsTutorial())
    return Check(!Within(Patience, [this] { return IsOver() || !AwaitsTutorial(); }), "no word comes of a tutorial");
  if (OpenGoals().empty() || _channels.MovesAvailable->Value() < 1)
    return Check(!Within(Patience, [this] { return IsOver(); }), "the level isn't decided");

  // First of all, as no shuffle comes while a booster is in hand.
  EmptyHand();
  BoardSketch sketch(_level);
  auto moves = sketch.Moves();
  if (moves.empty()) {
    // Taken before the wait, so that a rise tells of a new shuffle.
    int shuffles = _channels.ShufflesCount->Value();
    auto goesOn = [&] { return IsOver() || !IsBoardCalm(_level) || _channels.ShufflesCount->Value() > shuffles; };
    return Check(!Within(Patience, goesOn), "there is no move, and no shuffle");
  }

  auto move = Choose(sketch, moves);
  // A move counts as accepted if `_movesSeen` rises within `Calm`. One that does resets the
  // refusals, so it takes six in a row to make a fault.
  int before = _movesSeen;
  Make(move);
  // Once in a while the board is quicker, with a shuffle or a chip that it had put off.
  _refusals = Within(Calm, [&] { return _movesSeen > before; }) ? 0 : _refusals + 1;
  Check(_refusals > MostRefusals, fmt::format("{} to {} is refused", CoordText(move.From), CoordText(move.To)));
  if (_ctx.Temper == Temper::Impatient) Fidget();
}

// Nothing on the board can be touched before it knows whether there is one, and a sign says that it waits.
bool Bot::AwaitsTutorial() const {
  auto& cells = _channels.InputWhiteList->Items();
  return !_channels.IsTutorMode->Value() && !cells.empty() && !_level.Board->Grid.GetCell(cells.front());
}

void Bot::FollowTutorial() {
  constexpr int LongestTutorial = 200;
  // Turn 201 is the first that counts as a fault.
  Check(++_tutorialTurns > LongestTutorial, "the tutorial never ends");
  for (auto& bubble : The<World>().FindAll<SimpleBubble>()) {
    if (bubble->IsRunning()) return Tap(*bubble->ConfirmButton);
  }
  // The first and last allowed cells make the move: two cells give a swipe, a single one gives two
  // taps on it.
  auto cells = _channels.InputWhiteList->Items();
  if (!cells.empty() && _level.Board->Grid.GetCell(cells.front())) Make({cells.front(), cells.back()});
}

// One whose last chip is still in the air counts as reached.
std::set<TaskType> Bot::OpenGoals() const {
  auto& panel = *_ctx.Root->Scene->TaskPanel->UiTaskSpawner;
  std::set<TaskType> goals;
  for (auto [type, count] : _level.Config->TaskConfig.Tasks) {
    // Goals for chips are open while the index still lists them, others while their counter on the
    // panel is above zero.
    bool isOpen = _level.Game->IsChipTask(type) ? _channels.TargetsIndex.contains(NameOf(type))
                                                : panel.GetOrCreateTask(type).CountVal() > 0;
    if (isOpen) goals.insert(type);
  }
  return goals;
}

// Expects at least one move. Each is worth what the judge says, plus a share for depth and a
// random whim that also parts equals. Depth grows along gravity: with {0, -1}, row 1 gives -1 and
// row 3 gives -3.
BoardSketch::Move Bot::Choose(BoardSketch& sketch, const std::vector<BoardSketch::Move>& moves) {
  MoveJudge judge(sketch, OpenGoals(), *_level.Game);
  std::vector<float> worths;
  for (auto& move : moves) {
    float depth = glm::dot(Vec2(move.To), Vec2(_level.Config->Gravity));
    worths.push_back(judge.WorthOf(move) + MoveValues::PerCellDown * depth + _whim.Float(0, MoveValues::Whim));
  }
  auto chosen = _ctx.Temper == Temper::Hopeless ? std::ranges::min_element(worths) : std::ranges::max_element(worths);
  // Worths and moves share their order, so the place of one is the index of the other.
  return moves[chosen - worths.begin()];
}

void Bot::Fidget() {
  constexpr int MostDeeds = 12, LongestPause = 6;
  for (int deeds = _whim.Int(0, MostDeeds); deeds > 0 && !_channels.IsGameEnd->Value(); --deeds) {
    for (int frames = _whim.Int(0, LongestPause); frames > 0; --frames) Frame();
    // Drawn anew for each deed, as the chips may have moved in the frames between.
    BoardSketch sketch(_level);
    auto moves = sketch.Moves();
    IntVec2 cell = sketch.Cells()[_whim.Int(0, int(sketch.Cells().size()))];
    if (_whim.Int(0, 6) == 0) Tap(*_ctx.Root->Scene->BoosterPanelUiView->AddOrGetButton(BoosterType(_whim.Int(0, 3))));
    // 0 makes a move that would stand, 1 taps the cell, 2 taps it twice and the rest swipe to a
    // side. A 0 without any move ends up as a swipe as well.
    int deed = _whim.Int(0, 4);
    if (deed == 0 && !moves.empty()) {
      Make(moves[_whim.Int(0, int(moves.size()))]);
    } else if (deed == 1) {
      Tap(cell);
    } else {
      Make({cell, deed == 2 ? cell : cell + Directions::Sides[_whim.Int(0, 4)]});
    }
  }
}

// A move within one cell goes out as two taps, any other as one swipe.
void Bot::Make(BoardSketch::Move move) {
  if (move.From != move.To) return Touch(OnScreen(move.From), OnScreen(move.To));
  Tap(move.From);
  Tap(move.From);
}

void Bot::EmptyHand() {
  if (_channels.IsBoosterMode->Value()) Tap(IntVec2(-1));
  // A swipe that stays in its cell.
  if (auto picked = _channels.SelectedCell->Value())
    Touch(OnScreen(*picked), glm::mix(OnScreen(*picked), OnScreen(*picked + 1), 0.45f));
}

void Bot::Tap(const Component& button) {
  // Corners 0 and 2 lie opposite each other, so halfway between them is the middle.
  auto corners = RectOf(button).WorldCorners();
  Vec2 middle = Vec2(corners[0] + corners[2]) / 2.0f;
  Touch(middle, middle);
}

Vec2 Bot::OnScreen(IntVec2 cell) const { return _ctx.Root->RunningLevel()->OnScreen()->CellCoordToScreenPos(cell); }

}  // namespace match3
