/*
 * Each time the falling settles on an undecided level, looks for a free bonus or a swap that
 * matches. If there is neither, it searches for a playable order on a sketch, and puts only the
 * last order tried on the real board. The falling stays paused from the search until `End`, which
 * then has matches looked for. When no order was playable, `End` isn't called and `NoMoveLeft` is
 * told instead.
 */
#include "game/minigames/match3earlier/shuffle/ShufflerPiece.h"

#include "engine/random/Random.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"

namespace minigames::match3earlier {

ShufflerPiece::ShufflerPiece(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.Falling->Settled().Subscribe([this] {
    if (!_ctx.Channels->IsDecided && !CheckIfGamePossible()) ShufflePieces();
  }));
}

bool ShufflerPiece::CheckIfGamePossible() const {
  auto& board = *_ctx.Board;
  auto sketch = board.Sketch();
  // A free bonus counts as a move by itself; one that is held doesn't.
  auto isBonus = [&](IntVec2 cell) { return board.HasFreePiece(cell) && IsBonus(board.GetPiece(cell)->Type); };
  return std::ranges::any_of(board.Coords(), isBonus) || HasMove(sketch);
}

bool ShufflerPiece::HasMove(MatchFinder& sketch) const {
  auto& board = *_ctx.Board;
  return std::ranges::any_of(board.Coords(), [&](IntVec2 cell) {
    return board.HasFreePiece(cell) && std::ranges::any_of(Directions::Sides, [&](IntVec2 side) {
             return board.HasFreePiece(cell + side) && sketch.IsFindMatch(cell, cell + side);
           });
  });
}

void ShufflerPiece::ShufflePieces() {
  constexpr int MostShuffles = 99;
  constexpr float ShuffleDuration = 1, Rest = 0.1f;
  auto& board = *_ctx.Board;
  auto sketch = board.Sketch();
  std::vector<IntVec2> cells;
  std::vector<Ref<GamePiece>> pieces;
  for (IntVec2 cell : board.Coords()) {
    // Held pieces and blocks stay out of both lists, so they keep their cells through all the
    // mixing.
    if (!board.HasFreePiece(cell) || IsBlock(board.GetPiece(cell)->Type)) continue;
    cells.push_back(cell);
    pieces.push_back(board.GetPiece(cell));
  }

  _ctx.Falling->IsPaused = true;
  _ctx.Channels->IsShuffling = true;
  int shuffles = 0;
  bool isPlayable = false;
  while (!isPlayable && shuffles++ < MostShuffles) {
    for (size_t i = 0; i < cells.size(); ++i) {
      size_t other = The<Random>().Int(0, int(cells.size()));
      sketch.Swap(cells[i], cells[other]);
      // Follows the sketch, so that `pieces[i]` is what the sketch has at `cells[i]`. The placing
      // below relies on it.
      std::swap(pieces[i], pieces[other]);
    }
    isPlayable = HasMove(sketch);
  }
  auto& amount = *_ctx.Channels->CurrentAmountMixing;
  // After 99 tries in vain, the last check of the loop still raises `shuffles` to 100, hence the
  // cap. A success on try 3 leaves it at 3.
  amount.Set(amount.Value() + std::min(shuffles, MostShuffles));

  for (size_t i = 0; i < cells.size(); ++i) {
    board.Place(pieces[i], cells[i]);
    pieces[i]->SetOut();
    MoveTo(pieces[i], Vec3(cells[i], 0), ShuffleDuration)->OnComplete(this, [piece = pieces[i]] {
      if (piece) piece->Arrive();
    });
  }
  // Waits 0.1 seconds longer than the flight, so that the pieces have arrived before matches are
  // looked for.
  New<Sequence>()->AppendInterval(ShuffleDuration + Rest)->Append(this, [this, isPlayable] {
    isPlayable ? End() : _ctx.Channels->NoMoveLeft->ExecuteEach();
  });
}

void ShufflerPiece::End() {
  _ctx.Channels->IsShuffling = false;
  _ctx.Falling->IsPaused = false;
  _ctx.Destroyer->FindMatchesBeginning();
}

}  // namespace minigames::match3earlier
