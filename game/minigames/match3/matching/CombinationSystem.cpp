/*
 * Turns changes on the board into at most one match a frame. `Run` refreshes the snapshot in
 * `_kinds`, has `FindMatch` search it, and gives the result to `Handle`, which hits the chips and
 * orders the bonus. `FindMatch` leaves the coordinates in `_found` for `Handle`, so the two must
 * run in this order with no other search between them.
 */
#include "game/minigames/match3/matching/CombinationSystem.h"

#include "engine/math/Vector.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/match3/board/BoardEvents.h"
#include "game/minigames/match3/board/ChipComps.h"
#include "game/minigames/match3/board/HapticType.h"

namespace match3 {

void CombinationSystem::Run() {
  _channels.WasCombinationCatch->Set(false);
  // `ReadBoard` has to stand first. Behind `_hasJustMatched` it would be skipped after a match,
  // and the search would go by old kinds.
  if (!ReadBoard() && !_hasJustMatched) return;
  auto* combination = FindMatch();
  _hasJustMatched = combination != nullptr;
  if (combination) Handle(*combination);
}

bool CombinationSystem::ReadBoard() {
  bool hasChanged = false;
  for (Cell* cell : _grid.GetActiveCells()) {
    auto* kind = _board.MatchableAt(cell->Position);
    // A chip that has dropped out makes no new match.
    hasChanged |= std::exchange(_kinds.At(cell->Position), kind) != kind && kind;
  }
  return hasChanged;
}

bool CombinationSystem::IsOfOneKind(const CombinationData& shape, IntVec2 start) const {
  const ChipVariant* first = nullptr;
  for (auto& place : shape.Places) {
    if (!place.IsNeeded) continue;
    IntVec2 coord = start + place.Offset;
    // A place off the board counts as an empty one, and either spoils the shape.
    auto* kind = _kinds.Contains(coord) ? _kinds.At(coord) : nullptr;
    if (!first) first = kind;
    if (!kind || kind != first) return false;
  }
  return true;
}

const Combination* CombinationSystem::FindMatch() {
  // The list of combinations is the outer loop, so an earlier one wins wherever it lies.
  for (auto& combination : _level.Game->Combinations) {
    for (IntVec2 start : _grid.GetCoords()) {
      for (auto& shape : combination.Data()) {
        if (IsOfOneKind(shape, start) && _board.CheckBoard(shape, start, _found)) return &combination;
      }
    }
  }
  return nullptr;
}

void CombinationSystem::Handle(const Combination& combination) {
  // The bonus appears where the chip stands that moved last.
  std::optional<IntVec2> best;
  // Below zero, so that a `MoveIndex` of 0 counts too. Of equals the first stays: with 0, 4, 4 the
  // second chip gives the place.
  int bestIndex = -1;
  for (IntVec2 coord : _found) {
    auto& cell = *_grid.GetCell(coord);
    if (!TryDestroyOrActivate(cell.ChipEntity, cell)) continue;
    _world.AddComp(cell.ChipEntity, UsedInCombinationMark());
    if (int index = _world.GetComp<ChipRefactorComp>(cell.ChipEntity).MoveIndex; index > bestIndex) {
      best = coord;
      bestIndex = index;
    }
  }
  _channels.CombinationCreated->ExecuteEach(_found, _view.AfterComboDelay);
  _channels.WasCombinationCatch->Set(true);
  TryInvoke(_level.PlayHaptic, HapticType::LIGHT);

  auto reward = _level.Game->FindVariant(combination.RewardChipId);
  if (reward && best) _world.AddComp(BonusSpawnComp{*best, reward});
}

bool CombinationSystem::TryDestroyOrActivate(EcsEntity chip, const Cell& cell) {
  // A held chip isn't hit, and its false also keeps the bonus off its cell.
  if (!_board.IsCellBlocked(cell.Position))
    return _level.Hits->TryHit(chip, cell.Position, Now() + _view.AfterComboDelay, false);
  _channels.HeldChipMatched->ExecuteEach(cell.Position);
  return false;
}

}  // namespace match3
