/*
 * Moves pieces through the board one cell at a time. Each frame Update fills free entrances, tries
 * a step for the pieces on the board and lands those that have stopped. A step changes the board
 * at once, while a tween brings the picture after it and tries the next step when it ends. New
 * pieces and destroyed groups go through Touch, which restarts the quiet time that must pass
 * before Settled is told.
 */
#include "game/minigames/match3earlier/falling/Falling.h"

#include "engine/base/Log.h"
#include "engine/streams/Timers.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"

namespace minigames::match3earlier {

namespace {

// Of a piece's next step. Each in a fall is quicker than the one before.
float StepDuration(int stepsFallen) {
  // With 0 steps fallen it is 0.15 s, with 5 it is 0.10 s, and from 12 on it stays at 0.03 s.
  constexpr float First = 0.15f, Less = 0.01f, Shortest = 0.03f;
  return std::max(First - Less * stepsFallen, Shortest);
}

// Sorted by type, so that the order in which a level lists its pieces doesn't change what a seed
// brings.
std::vector<DropChance> DropsOf(const BoardSettingsStaticData& level) {
  auto drops = level.ListUsePieces;
  std::erase_if(drops, [](auto& drop) { return drop.Chance <= 0; });
  std::ranges::sort(drops, {}, &DropChance::Type);
  return drops;
}

}  // namespace

// The later members read _ctx, not the moved-from ctx, so _ctx has to stay declared first.
Falling::Falling(Ctx ctx)
    : _ctx(std::move(ctx)),
      _entrances(_ctx.Board->Settings().Entrances()),
      _drops(DropsOf(_ctx.Board->Settings())),
      _rand(uint32_t(_ctx.Seed)) {
  Log::Info("Piece Randomization Seed: {}", _ctx.Seed);
  AddTo(this, _ctx.Destroyer->DestroyedList().Subscribe([this] { Touch(); }));
  AddTo(this, EveryFrame().Subscribe([this] { Update(); }));
}

void Falling::Touch() {
  _elapsedTime = 0;
  _isChanged = true;
}

void Falling::Update() {
  constexpr float Moment = 0.8f;
  // The clock stands still as well, so a pause doesn't count towards the quiet time.
  if (IsPaused) return;
  _elapsedTime += The<Clock>().DeltaTime();
  LetPiecesIn();

  // Twice, as one that has moved on may have made way for another that was asked before it.
  auto& board = *_ctx.Board;
  for (int pass = 0; pass < 2; ++pass) {
    for (IntVec2 coord : board.Coords()) {
      // The step gets a Ref of its own, as it takes the piece out of the cell that it was found
      // in.
      if (auto& piece = board.GetPiece(coord)) TryStep(Ref(piece));
    }
  }
  for (IntVec2 coord : board.Coords()) {
    if (auto& piece = board.GetPiece(coord); piece && piece->IsToLand()) Land(Ref(piece));
  }
  // The flag is cleared before the telling, so a listener that calls TellWhenSettled in answer is
  // told again instead of having its wish wiped out.
  if (!_isChanged || _elapsedTime <= Moment || !board.IsStatic()) return;
  _isChanged = false;
  _settled.OnNextEach();
}

void Falling::LetPiecesIn() {
  // GetRandomPiece needs at least one drop to fall back on.
  if (_drops.empty()) return;
  for (IntVec2 entrance : _entrances) {
    if (_ctx.Board->GetPiece(entrance) || !_ctx.Board->HasCell(entrance)) continue;
    auto piece = _ctx.Pieces->Spawn(GetRandomPiece(), entrance);
    piece->ComeIn();
    Go(piece, MoveTo(piece, Vec3(entrance, 0), StepDuration(piece->StepsFallen())));
    Touch();
  }
}

// Chances are weights and needn't add up to 1. With chances 1 and 3, a random 0.5 gives a draw of
// 2: that is above 1, so 1 is taken off, and the remaining 1 is within 3, which picks the second.
PieceType Falling::GetRandomPiece() {
  double total = 0;
  for (auto& drop : _drops) total += drop.Chance;
  double draw = _rand.Float(0, 1) * total;
  for (auto& [type, chance] : _drops) {
    if (draw <= chance) return type;
    draw -= chance;
  }
  // Rounding may leave a draw just above the last chance.
  return _drops.back().Type;
}

bool Falling::TryStep(const Ref<GamePiece>& piece) {
  auto& board = *_ctx.Board;
  if (!piece->CanFall() || board.IsLocked(piece->Position)) return false;
  // Held eggs have been turned away above, so this clears an egg as soon as nothing holds it, even
  // if it has nowhere to fall.
  if (piece->Type == PieceType::Extra_egg_12) {
    _ctx.Destroyer->Clear({{piece->Position, piece}}, {});
    return false;
  }
  auto step = FindFallStep(board, *piece);
  // A bonus that goes off within a portal can't be hit there, and would stay for good, spent and unseen.
  if (!step || (step->Portal && piece->IsActive())) return false;

  piece->Fall(step->Portal);
  float duration = StepDuration(piece->StepsFallen());
  auto way = step->Portal ? WayThrough(*step->Portal, piece, duration) : MoveTo(piece, Vec3(step->To, 0), duration);
  // The old cell is free before the tween has even begun, so a piece above can follow within the
  // same frame.
  board.Remove(piece);
  board.Place(piece, step->To);
  Go(piece, way);
  return true;
}

void Falling::Go(const Ref<GamePiece>& piece, const Ref<Tween>& way) {
  // An easing would slow the piece at each cell, as a long fall is a chain of such tweens.
  way->SetEase(Ease::Linear)->OnComplete(this, [this, piece] {
    if (!piece) return;
    piece->Arrive();
    // Without waiting for the next frame, so that a fall never falters.
    if (!IsPaused) TryStep(piece);
  });
}

Ref<Tween> Falling::WayThrough(const Teleport& portal, const Ref<GamePiece>& piece, float duration) {
  _portalPassed.OnNextEach(portal);
  Vec3 entry(portal.InPoint + Directions::Down, 0), exit(portal.OutPoint, 0),
      behind(portal.OutPoint - portal.OutDirection, 0);
  return New<Sequence>()
      ->Append(MoveTo(piece, entry, duration / 2))
      ->Join(ScaleTo(piece, 0.0f, duration / 2))
      ->Append(this,
               [piece, behind] {
                 if (piece) piece->GetTransform().SetPosition(behind);
               })
      ->Append(MoveTo(piece, exit, duration / 2))
      ->Join(ScaleTo(piece, 1.0f, duration / 2));
}

void Falling::Land(const Ref<GamePiece>& piece) {
  piece->Land();
  _landed.OnNextEach(piece);
  // Asked after the listeners have been told, so a piece that was marked by then starts no match.
  if (!piece->IsMarkedDestroy())
    _ctx.Destroyer->FindMatchesAt(piece->Position, {.TypeDestroyPiece = TypeDestroyPiece::Collapse, .Collapse = piece});
}

}  // namespace minigames::match3earlier
