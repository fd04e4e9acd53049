/*
 * Waits until the player has been idle on a resting board, then picks a promising swap and sways
 * its pieces until something happens. Update runs every frame: it either watches over the hint
 * that is showing or adds to the idle time, and once that is long enough, it hands what FindMove
 * returns to Play. Whether a hint is showing is told by _tweens alone, so Play has to fill it and
 * Stop has to empty it.
 */
#include "game/minigames/match3earlier/hints/StepHint.h"

#include "engine/random/Random.h"
#include "engine/streams/Timers.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"

namespace minigames::match3earlier {

namespace {

// Between a row and a column of equal size a coin decides. The square has to be strictly larger
// than the line to be taken.
MatchFinder::Cells LargestMatch(const MatchFinder& sketch, IntVec2 cell) {
  auto row = sketch.FindHorizontalMatches(cell), column = sketch.FindVerticalMatches(cell);
  bool isColumn = column.size() > row.size() || (column.size() == row.size() && The<Random>().Int(0, 2) == 1);
  auto& line = isColumn ? column : row;
  auto square = sketch.GetMatrix2x2(cell);
  return square.size() > line.size() ? square : line;
}

}  // namespace

StepHint::StepHint(Ctx ctx) : _ctx(std::move(ctx)) {
  auto& channels = *_ctx.Channels;
  AddTo(this, Merge({channels.Swapping, channels.Selected, channels.UsedBonus, channels.IsWinning}).Subscribe([this] {
    Stop();
  }));
  AddTo(this, _ctx.Destroyer->DestroyingPiecesGroup().Subscribe([this] { Stop(); }));
  AddTo(this, EveryFrame().Subscribe([this] { Update(); }));
}

void StepHint::Update() {
  constexpr float Delay = 2.5f;
  if (!_tweens.empty()) {
    if (!_ctx.Board->IsStatic()) Stop();
    return;
  }
  // Who reads what the tutorial says isn't at a loss for a move.
  bool isWanted = _ctx.Channels->IsOnboardingPassed->Value() && !_ctx.Channels->IsDecided;
  _idleTime = isWanted ? _idleTime + The<Clock>().DeltaTime() : 0;
  bool isTime = _idleTime >= Delay && _ctx.Falling->ElapsedTime() > Delay && !_ctx.Falling->IsPaused;
  if (!isTime || !_ctx.Board->IsStatic()) return;
  // Reset even when no move is found, so that the board is searched again after another 2.5
  // seconds and not in the very next frame.
  _idleTime = 0;
  if (auto move = FindMove()) Play(*move);
}

std::optional<StepHint::Move> StepHint::FindMove() const {
  auto& board = *_ctx.Board;
  auto sketch = board.Sketch();
  std::optional<Move> best;
  int equals = 0;
  for (IntVec2 from : board.Coords()) {
    for (IntVec2 side : {Directions::Right, Directions::Left, Directions::Up, Directions::Down}) {
      IntVec2 to = from + side;
      if (!board.HasFreePiece(from) || !board.HasFreePiece(to)) continue;
      sketch.Swap(from, to);
      // Looking at `to` alone is enough, as each pair of neighbours comes up twice, once from
      // either side.
      auto matched = LargestMatch(sketch, to);
      sketch.Swap(from, to);
      // The moved piece isn't counted: a row of three leaves 2 here, and an empty rest means that
      // the swap matches nothing.
      std::erase(matched, to);
      size_t size = best ? best->Matched.size() : 0;
      if (matched.empty() || matched.size() < size) continue;
      // Of those that are equally good, each has its chance.
      equals = matched.size() > size ? 0 : equals + 1;
      if (equals == 0 || The<Random>().Int(0, equals) == 0) best = {from, to, std::move(matched)};
    }
  }
  return best;
}

void StepHint::Play(const Move& move) {
  constexpr float Duration = 1.8f, Lean = 0.25f, Grown = 1.2f;
  auto sway = [this](const Ref<Tween>& tween) {
    _tweens.push_back(tween->SetEase(Ease::InOutSine)->SetLoops(Tween::Endless, Tween::Loop::BackAndForth));
  };
  _leaning = _ctx.Board->GetPiece(move.From);
  // A move from (3, 0) to (2, 0) sways the body between 0 and -0.25 on x. Its cell on the board
  // stays the same.
  sway(MoveLocalTo(_leaning->Body, Vec3(move.To - move.From, 0) * Lean, Duration));
  for (IntVec2 cell : move.Matched) {
    // A square names some twice.
    if (auto& piece = _ctx.Board->GetPiece(cell); std::ranges::count(_pulsing, piece) == 0) {
      _pulsing.push_back(piece);
      sway(ScaleTo(piece->Body, Grown, Duration));
    }
  }
}

void StepHint::Stop() {
  constexpr float Return = 0.3f;
  _idleTime = 0;
  // These tweens are endless and would go on swaying the bodies against the way back that starts
  // below.
  for (auto& tween : std::exchange(_tweens, {})) Cancel(tween);
  if (auto piece = std::exchange(_leaning, nullptr)) MoveLocalTo(piece->Body, Vec3(0), Return);
  for (auto& piece : std::exchange(_pulsing, {})) {
    if (piece) ScaleTo(piece->Body, 1.0f, Return);
  }
}

}  // namespace minigames::match3earlier
