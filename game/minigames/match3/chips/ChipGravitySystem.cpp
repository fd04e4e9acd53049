/*
 * Moves chips through the grid by one step at a time, in two passes: first straight on or through
 * a portal, then aslant. Both use `TryMove`, which changes the cells and leaves a `ChipMoveComp`
 * for the animation. A chip with that component isn't loose, so the second pass leaves alone what
 * the first has moved.
 */
#include "game/minigames/match3/chips/ChipGravitySystem.h"

#include "engine/base/Log.h"
#include "game/minigames/match3/board/CellComps.h"
#include "game/minigames/match3/board/ChipComps.h"
#include "game/minigames/match3/config/Directions.h"
#include "game/minigames/match3/views/ChipView.h"

namespace match3 {

ChipGravitySystem::ChipGravitySystem(const LevelCtx& level) : BoardSystem(level), _gravity(level.Config->Gravity) {
  if (_gravity != IntVec2(0)) return;
  // Zero must not stay, as `IsColumnFree` steps back along the gravity and would never leave its
  // first cell.
  Log::Error("Gravity direction is zero, use default gravity direction");
  _gravity = Directions::Down;
}

void ChipGravitySystem::Run() {
  for (Cell* cell : _grid.GetActiveCells()) {
    // This also lands a chip that slides in the next pass, so its count of steps starts anew.
    if (IsLoose(*cell) && !TryFall(*cell)) Land(cell->ChipEntity);
  }
  for (Cell* cell : _grid.GetActiveCells()) {
    if (IsLoose(*cell) && TrySlide(*cell)) _isFirstDiagonal = !_isFirstDiagonal;
  }
}

bool ChipGravitySystem::IsLoose(const Cell& cell) const {
  return cell.ChipEntity && !_world.HasComp<ChipOnMoveMark, ChipMoveComp, Holders>(cell.ChipEntity);
}

bool ChipGravitySystem::TryFall(Cell& cell) { return TryMove(cell, _gravity, _board.TryGetOutPortal(cell.Position)); }

bool ChipGravitySystem::TrySlide(Cell& cell) {
  // Swapping x and y turns one of the four straight directions by a right angle: gravity (0, -1)
  // gives (-1, 0) or (1, 0), and so the targets (-1, -1) and (1, -1).
  IntVec2 aside = IntVec2(_gravity.y, _gravity.x) * (_isFirstDiagonal ? 1 : -1);
  for (IntVec2 direction : {_gravity + aside, _gravity - aside}) {
    if (IsColumnFree(cell.Position + direction) && TryMove(cell, direction, std::nullopt)) return true;
  }
  return false;
}

bool ChipGravitySystem::IsColumnFree(IntVec2 target) const {
  // Walks from the gap against the gravity. A hole or a blocked cell ends the supply, so the gap
  // is free unless it is such a cell itself. A chip or a spawner met before that would fill it
  // from straight above.
  for (IntVec2 at = target;; at -= _gravity) {
    Cell* cell = _grid.GetCell(at);
    if (!cell || _world.HasComp<CellBlockerStatus>(cell->Entity)) return at != target;
    if (cell->ChipEntity || cell->IsSpawner) return false;
  }
}

bool ChipGravitySystem::TryMove(Cell& from, IntVec2 direction, std::optional<IntVec2> portalExit) {
  Cell* to = _grid.GetCell(from.Position + direction);
  bool isThroughPortal = !to && portalExit;
  if (isThroughPortal) to = _grid.GetCell(*portalExit);
  if (!to || to->ChipEntity || _board.IsCellBlocked(from.Position)) return false;
  if (_level.SwapTrack->IsOnSwap(from.Position) || _level.SwapTrack->IsOnSwap(to->Position)) return false;

  // The old cell is empty at once, so a chip visited later in the same pass can follow into it.
  auto chip = to->ChipEntity = std::exchange(from.ChipEntity, {});
  // The way through a portal counts as two steps, one in and one out.
  _world.GetComp<ChipRefactorComp>(chip).FallIndex += isThroughPortal ? 2 : 1;
  _world.AddComp(chip, ChipMoveComp{from.Position, to->Position, direction, isThroughPortal});
  _world.AddComp(chip, Falling());
  _channels.ChipCoordUpdated->Execute(chip, to->Position);
  return true;
}

void ChipGravitySystem::Land(EcsEntity chip) {
  // Without this return, a chip at rest would squash again in each run.
  if (!_world.DelComp<Falling>(chip)) return;
  auto& comp = _world.GetComp<ChipRefactorComp>(chip);
  comp.FallIndex = 0;
  comp.View->Squash(_gravity);
}

}  // namespace match3
