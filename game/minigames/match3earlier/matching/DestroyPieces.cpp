/*
 * Takes groups of pieces off the board and leaves bonuses in their place. Matches are found by
 * `MatchAt` and go to `Clear`, which hits each piece; a hit passes through `HitPiece`,
 * `ClearPieceAt` and `Destroy`, perhaps after a delay. `Clear` itself doesn't wait: it spawns the
 * bonus and announces the end of the list while pieces may still have to go. All hits of one group
 * share one `PieceDamageData`.
 */
#include "game/minigames/match3earlier/matching/DestroyPieces.h"

#include "engine/tweens/Sequence.h"

namespace minigames::match3earlier {

namespace {

// Without a center, pieces go one after the other; with one, the hit spreads by distance. With a
// delay of 0.1 and an interval of 0.05, the third piece waits 0.1 + 0.05 * 2 = 0.2, and one that
// lies 3 across and 4 up from the center 0.1 + 0.05 * 5 = 0.35.
float DelayOf(const Ref<GamePiece>& piece, const PieceDamageData& damage, int hitBefore) {
  auto& center = damage.InitialPiece;
  if (!center) return damage.DestroyDelay + damage.DestroyInterval * hitBefore;
  if (piece == center) return damage.InitialPieceDestroyDelay;
  return damage.DestroyDelay + damage.DestroyInterval * glm::distance(Vec2(center->Position), Vec2(piece->Position));
}

// Whose place the bonus of a group takes: that of a swapped piece, or of the one that came last.
Ref<GamePiece> AnchorOf(const std::vector<Ref<GamePiece>>& pieces, const PieceDamageData& damage) {
  if (auto& first = damage.SwappedFirstPiece; first || damage.SwappedSecondPiece) {
    // A swap can make a match at either end, so the first piece counts only if its cell is in this
    // group. Otherwise the second is taken, which may be null.
    bool isOfGroup =
        first && std::ranges::any_of(pieces, [&](auto& piece) { return piece->Position == first->Position; });
    return isOfGroup ? first : damage.SwappedSecondPiece;
  }
  if (!damage.Collapse) return nullptr;
  auto isComing = [](auto& piece) { return !piece->IsEndPoint(); };
  auto coming = std::ranges::find_if(pieces, isComing);
  if (coming == pieces.end()) return damage.Collapse;
  // A single piece that is still on its way is the last to come. If there are several, the middle
  // of the group is taken: index 2 of 4 or 5 pieces.
  return std::ranges::count_if(pieces, isComing) < 2 ? *coming : pieces[pieces.size() / 2];
}

}  // namespace

void DestroyPieces::Clear(const Group& group, PieceDamageData damage, std::optional<MatchFinder::Cells> cells) {
  // Counts the whole group, with empty cells and protected pieces, unlike `pieces` below.
  damage.NumberPiecesDestroyed = int(group.size());
  if (!cells) std::ranges::transform(group, std::back_inserter(cells.emplace()), &PieceEntity::Position);
  _destroyingPiecesGroup.OnNextEach(group);

  // Shared because delayed hits run after this call has returned.
  auto shared = std::make_shared<PieceDamageData>(std::move(damage));
  Pieces pieces;
  for (auto& entity : group) {
    if (!entity.Piece) {
      _destroying.OnNextEach({entity, shared->TypeDestroyPiece, *cells});
    } else if (!entity.Piece->IsProtectedPiece() && std::ranges::count(pieces, entity.Piece) == 0) {
      // The number of pieces before this one sets its delay, so empty cells, protected pieces and
      // repeats leave no gap in the sequence.
      HitPiece(entity.Piece, shared, *cells, int(pieces.size()));
      pieces.push_back(entity.Piece);
    }
  }
  LeaveBonus(pieces, *shared);
  _destroyedList.OnNextEach();
}

void DestroyPieces::HitPiece(const Ref<GamePiece>& piece, const Damage& damage, const MatchFinder::Cells& cells,
                             int hitBefore) {
  // A piece that is already going isn't hit again, though `Clear` still counts it towards a bonus.
  if (piece->IsMarkedDestroy()) return;
  float delay = DelayOf(piece, *damage, hitBefore);
  _destroying.OnNextEach({{piece->Position, piece}, damage->TypeDestroyPiece, cells});
  if (CanLeave(*piece, damage->TypeDestroyPiece)) return ClearPieceAt(piece->Position, damage, delay);
  // A bonus that is held stays when it has gone off, and can do so again.
  piece->Rearm();
}

// A blocker shields its piece. Only an airplane takes off from under most of them.
bool DestroyPieces::CanLeave(const GamePiece& piece, TypeDestroyPiece cause) const {
  if (!_ctx.Board->IsLocked(piece.Position)) return true;
  bool isByAirplane = cause == TypeDestroyPiece::BonusAirplane || cause == TypeDestroyPiece::AirplaneCrash;
  return piece.Type == PieceType::Airplane_11 && isByAirplane &&
         _ctx.Board->BlockerAt(piece.Position) != LockCellType::Infected_3;
}

void DestroyPieces::ClearPieceAt(IntVec2 coord, const Damage& damage, float delay) {
  // Looked up now and not when the delay is over, so the hit stays with this piece even if another
  // takes the cell.
  auto piece = _ctx.Board->GetPiece(coord);
  if (!piece) return;
  if (delay <= 0) return Destroy(piece, *damage);
  New<Sequence>()->AppendInterval(delay)->Append(this, [this, piece, damage] {
    // The piece may be gone by the time the delay is over.
    if (piece) Destroy(piece, *damage);
  });
}

void DestroyPieces::Destroy(const Ref<GamePiece>& piece, PieceDamageData& damage) {
  // A match is about the pieces themselves, wherever they are seen.
  using enum TypeDestroyPiece;
  bool isMatched = std::ranges::count(std::array{Swap, Collapse, StartDestroy}, damage.TypeDestroyPiece) > 0;
  auto victim = isMatched ? piece : StandInFor(piece);
  // Nothing is heard or announced for a piece that refuses to be destroyed.
  if (!victim || !victim->Destroy(damage)) return;
  if (_ctx.Audio) _ctx.Audio->ChipDestroy();
  _destroyed.OnNextEach(victim);
  // The piece stays on the board until its time is over, and only then are its cell and its owner
  // cleared. A negative time counts as none.
  New<Sequence>()->AppendInterval(std::max(damage.DestroyTime, 0.0f))->Append(this, [this, victim] {
    if (!victim) return;
    _ctx.Board->Remove(victim);
    victim->Owner().Destroy();
  });
}

// Of two pieces that change places, each is still seen where the board has the other. So that is the one to be hit,
// once in a swap.
Ref<GamePiece> DestroyPieces::StandInFor(const Ref<GamePiece>& piece) const {
  auto before = piece->TakeBeforeSwapPosition();
  return before ? _ctx.Board->GetPiece(*before) : piece;
}

void DestroyPieces::LeaveBonus(const Pieces& pieces, const PieceDamageData& damage) {
  // The size is checked first, as `front()` needs a piece. Groups of an extra egg or of blocks,
  // which come after `Airplane_11`, leave no bonus.
  if (pieces.size() < 4 || pieces.front()->Type > PieceType::Airplane_11) return;
  auto anchor = AnchorOf(pieces, damage);
  if (!anchor) return;
  MatchFinder::Cells cells;
  std::ranges::transform(pieces, std::back_inserter(cells), [](auto& piece) { return piece->Position; });
  IntVec2 place = anchor->Position;
  // A bonus shouldn't appear under a blocker. The loop doesn't stop at the first free cell, so the
  // last one of the group wins; if all are locked, the anchor's place remains.
  if (_ctx.Board->IsLocked(place)) {
    for (IntVec2 cell : cells) {
      if (!_ctx.Board->IsLocked(cell)) place = cell;
    }
  }
  if (auto bonus = BonusOf(cells, place); bonus != PieceType::None) _ctx.Pieces->Spawn(bonus, place);
}

// An empty group means that there is no match at this cell, and both callers then do nothing.
DestroyPieces::Group DestroyPieces::MatchAt(IntVec2 coord) const {
  Group group;
  for (IntVec2 cell : _ctx.Board->Sketch().FindMatchesAt(coord)) group.push_back(GetPieceOrEmpty(cell));
  return group;
}

void DestroyPieces::FindMatchesAt(IntVec2 coord, PieceDamageData damage) {
  if (auto group = MatchAt(coord); !group.empty()) Clear(group, std::move(damage));
}

void DestroyPieces::FindMatchesBeginning() {
  // What stays, as it does under tape, is in a match once.
  MatchFinder::Cells matched;
  for (IntVec2 coord : _ctx.Board->Coords()) {
    if (std::ranges::count(matched, coord) > 0) continue;
    auto group = MatchAt(coord);
    if (group.empty()) continue;
    std::ranges::transform(group, std::back_inserter(matched), &PieceEntity::Position);
    // No swap has happened here, so `AnchorOf` needs `Collapse` to find a place; without it, a
    // group of four or more would leave no bonus.
    Clear(group, {.TypeDestroyPiece = TypeDestroyPiece::StartDestroy, .Collapse = group.front().Piece});
  }
}

}  // namespace minigames::match3earlier
