/*
 * Plays one level to its end through touches on the screen, and learns what came of them from the
 * level's channels. PlayLevel takes turns between WaitForRest, which also inspects the board, and
 * TakeTurn. Both report to the same list of faults, and the first fault ends the game. The two
 * subscriptions update `_movesMade` and `_isWin` while frames pass, so waiting is what brings the
 * news.
 */
#include "game/minigames/match3earlier/bot/Bot.h"

#include "game/minigames/match3/bot/MoveValues.h"
#include "game/minigames/match3earlier/bot/BoardInspection.h"

namespace minigames::match3earlier {

using match3::BotTemper;

namespace {

// In seconds of the game's time. By then the pieces would have been shuffled, and an infection has spread.
constexpr double Calm = 1;

}  // namespace

// Needs a level that runs already, and keeps references into it. The move limit is read here,
// before the first move, so that Inspect can compare against it.
Bot::Bot(Ctx ctx)
    : BotBase(ctx.Frame),
      _ctx(std::move(ctx)),
      _level(_ctx.Root->RunningLevel()->Parts()),
      _channels(*_level.Channels),
      _whim(_ctx.Seed),
      _moveLimit(_channels.CurrentStep->Value()) {
  AddTo(_listening, _channels.Swapped->Subscribe([this] { ++_movesMade; }));
  AddTo(_listening, _channels.IsWinned->Subscribe([this](bool isWin) { _isWin = isWin; }));
}

match3::BotOutcome Bot::PlayLevel() {
  // `!_isWin` asks whether there is a result at all, so a lost level ends the loop too.
  for (WaitForRest(); _faults.empty() && !_isWin; WaitForRest()) TakeTurn();
  Check(_isWin == true && !OpenGoals().empty(), "the level is won with a goal open");
  return {_isWin == true, _movesMade, _faults};
}

void Bot::WaitForRest() {
  bool rests =
      BotBase::WaitForRest(Calm, [this] { return IsBoardCalm(_level); }, [this] { return _isWin.has_value(); });
  Check(!rests, "the board never rests");
  if (rests && !_isWin) Inspect();
}

void Bot::Inspect() {
  std::ranges::move(FaultsAtRest(_level), std::back_inserter(_faults));
  int left = _channels.CurrentStep->Value();
  // With 12 moves at the start and 5 made, exactly 7 must be left.
  Check(left != _moveLimit - _movesMade,
        fmt::format("of {} moves {} were made, and {} are left", _moveLimit, _movesMade, left));
}

void Bot::TakeTurn() {
  constexpr int MostRefusals = 5;
  // With no goal open or no step left, the bot makes no further move and just waits for the
  // result.
  if (OpenGoals().empty() || _channels.CurrentStep->Value() < 1)
    return Check(!Within(Patience, [this] { return _isWin.has_value(); }), "the level is decided, and doesn't end");

  auto move = Choose();
  if (!move) {
    // Remembered before the wait, since a shuffle shows only as a growing count.
    int shuffles = _channels.CurrentAmountMixing->Value();
    auto goesOn = [&, touchable = _channels.TouchableCells] {
      bool isShuffled = _channels.CurrentAmountMixing->Value() > shuffles;
      return _isWin || !IsBoardCalm(_level) || isShuffled || _channels.TouchableCells != touchable;
    };
    return Check(!Within(Patience, goesOn), "there is no move, and no shuffle");
  }
  int before = _movesMade;
  Make(*move);
  // A refused swap leaves `_movesMade` as it was. One success clears the count, so it takes six
  // refusals in a row to make a fault.
  _refusals = Within(Calm, [&] { return _movesMade > before; }) ? 0 : _refusals + 1;
  auto [from, to] = *move;
  Check(_refusals > MostRefusals, fmt::format("({}, {}) to ({}, {}) is refused", from.x, from.y, to.x, to.y));
  if (_ctx.Temper == BotTemper::Impatient) {
    Fidget();
    _channels.CurrentBooster->Set(std::nullopt);
  }
}

std::set<match3::TaskType> Bot::OpenGoals() const {
  std::set<match3::TaskType> goals;
  for (auto& goal : _channels.ListTask) {
    if (goal->CurrentCount->Value() > 0) goals.insert(goal->Type);
  }
  return goals;
}

std::optional<Bot::Move> Bot::Choose() {
  MoveJudge judge(*_level.Board, OpenGoals());
  auto moves = judge.Moves();
  // A lesson may want a certain one.
  std::erase_if(moves, [&touchable = _channels.TouchableCells](Move move) {
    // Without a list every cell may be touched; with an empty one, none.
    auto isOut = [&](IntVec2 cell) { return touchable && std::ranges::count(*touchable, cell) == 0; };
    return isOut(move.From) || isOut(move.To);
  });
  if (moves.empty()) return std::nullopt;
  std::vector<float> worths;
  for (auto& move : moves) {
    // The target's height is subtracted, so of equal moves the lower one tends to win, and the
    // whim varies the choice.
    worths.push_back(judge.WorthOf(move) - match3::MoveValues::PerCellDown * float(move.To.y) +
                     _whim.Float(0, match3::MoveValues::Whim));
  }
  auto chosen =
      _ctx.Temper == BotTemper::Hopeless ? std::ranges::min_element(worths) : std::ranges::max_element(worths);
  return moves[chosen - worths.begin()];
}

void Bot::Fidget() {
  constexpr int MostDeeds = 12, LongestPause = 6;
  auto& cells = _level.Board->Coords();
  // The upper bound is left out, as the index into `cells` below needs, so there are 0 to 11
  // deeds.
  for (int deeds = _whim.Int(0, MostDeeds); deeds > 0 && !_isWin; --deeds) {
    for (int frames = _whim.Int(0, LongestPause); frames > 0; --frames) Frame();
    bool takesBooster = _whim.Int(0, 5) == 0 && !_channels.IsDecided && !_channels.TouchableCells;
    if (takesBooster) _channels.CurrentBooster->Set(match3::BoosterType(_whim.Int(0, 3)));
    IntVec2 cell = cells[_whim.Int(0, int(cells.size()))];
    Make({cell, _whim.Int(0, 3) ? cell + Directions::Sides[_whim.Int(0, 4)] : cell});
  }
}

// A bonus is tapped twice.
void Bot::Make(Move move) {
  Touch(OnScreen(move.From), OnScreen(move.To));
  if (move.From == move.To) Touch(OnScreen(move.To), OnScreen(move.To));
}

}  // namespace minigames::match3earlier
