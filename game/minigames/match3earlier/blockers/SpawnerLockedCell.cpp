/*
 * Puts blockers onto the board and takes them off, starting with those of the level. Spawn and
 * Remove both go through Put, which keeps the board, the joined pictures and the carpet channel in
 * step. An infection is special: it keeps the carpet below it in its Carpet field, and empties the
 * piece that it covers.
 */
#include "game/minigames/match3earlier/blockers/SpawnerLockedCell.h"

#include "engine/scene/Instantiate.h"

namespace minigames::match3earlier {

SpawnerLockedCell::SpawnerLockedCell(Ctx ctx) : _ctx(std::move(ctx)) {
  // Before any Spawn, as Put looks the joins up by kind.
  for (auto& [kind, join] : _ctx.Templates->Joins) {
    auto nook = [&](float degrees) { return match3::JoinedPieces::Look{join.Nook, degrees}; };
    match3::JoinedPieces::Looks looks{.Above = {join.Side},
                                      .Beside = {join.Side, 90},
                                      .Corner = {join.Corner},
                                      .Nooks = {nook(0), nook(90), nook(180), nook(270)}};
    _joins.emplace(kind, match3::JoinedPieces(_ctx.Board->Size(), _ctx.Effects, looks));
  }
  for (IntVec2 coord : _ctx.Board->Coords()) {
    auto code = _ctx.Board->Settings().StartingLockCellMap.At(coord);
    if (code != match3::LockCode::None && _ctx.Board->HasCell(coord)) Spawn(coord, KindOf(code), HitsLeftOf(code));
  }
}

Ref<AbstractCellBlocker> SpawnerLockedCell::Spawn(IntVec2 coord, LockCellType kind, std::optional<int> hitsLeft) {
  auto before = _ctx.Board->GetBlocker(coord);
  auto blocker = Instantiate(_ctx.Templates->Blockers.at(kind), _ctx.Parent.Get());
  blocker->GetTransform().SetPosition(Vec3(coord, 0));
  blocker->Init(coord, hitsLeft);
  if (kind == LockCellType::Infected_3 && _ctx.Board->BlockerAt(coord) == LockCellType::Carpet_4) {
    blocker->Carpet = before;
  } else if (before) {
    before->Owner().Destroy();
  }
  Put(coord, blocker);
  if (kind == LockCellType::Infected_3) SwallowPiece(coord);
  return blocker;
}

void SpawnerLockedCell::Put(IntVec2 coord, const Ref<AbstractCellBlocker>& blocker) {
  auto join = [&](bool isCovered) {
    auto found = _joins.find(_ctx.Board->BlockerAt(coord));
    if (found != _joins.end()) found->second.SetCovered(coord, isCovered);
  };
  // The kind is read from the board, so the old one must be uncovered before SetBlocker and the
  // new one covered after it.
  join(false);
  _ctx.Board->SetBlocker(coord, blocker);
  join(true);
  _ctx.Channels->RecalculateCarpets->ExecuteEach();
}

void SpawnerLockedCell::SwallowPiece(IntVec2 coord) {
  constexpr float Duration = 0.25f;
  auto& piece = _ctx.Board->GetPiece(coord);
  if (!piece) return;
  piece->DoFade(0, Duration, 0);
  // The piece keeps its cell, though it has no type any more, until Remove takes it out along with
  // the infection.
  piece->Type = PieceType::None;
}

void SpawnerLockedCell::Remove(const Ref<AbstractCellBlocker>& blocker) {
  IntVec2 coord = blocker->Position;
  // A copy, not a reference, as the piece is still needed after the board has let go of it.
  if (auto piece = _ctx.Board->GetPiece(coord); piece && blocker->LockCellType == LockCellType::Infected_3) {
    _ctx.Board->Remove(piece);
    piece->Owner().Destroy();
  }
  // Lays the covered carpet again, or leaves the cell without a blocker if there was none. The
  // cell is free at once, while the old blocker fades.
  Put(coord, blocker->Carpet);
  blocker->Leave();
}

}  // namespace minigames::match3earlier
