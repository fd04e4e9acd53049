#include "game/minigames/match3/obstacles/CanisterSystem.h"

#include "game/minigames/match3/board/ChipComps.h"

namespace match3 {

Board::Coords CanisterSystem::TraceCanisterPath(IntVec2 from, int maxSteps) const {
  Board::Coords path;
  for (IntVec2 at = from; int(path.size()) < maxSteps;) {
    at = _board.TryGetOutPortal(at).value_or(at + _gravity);
    if (!_grid.IsCoordInGridBounds(at)) break;
    path.push_back(at);
    if (_board.IsEndCell(at)) break;
  }
  return path;
}

void CanisterSystem::Run() {
  constexpr double CheckInterval = 0.5;
  // After the last move the level is judged as soon as it rests, and would be lost with a canister that is down.
  if (Now() <= _checkTime && _channels.MovesAvailable->Value() > 0) return;
  _checkTime = Now() + CheckInterval;
  for (Cell* cell : _grid.GetCellsByColumn()) {
    auto chip = cell->ChipEntity;
    if (!_world.HasComp<CanisterMark>(chip) || !_board.IsEndCell(cell->Position)) continue;
    // The cell names it from the moment in which it sets out.
    if (_board.IsChipOnMove(chip) || _level.SwapTrack->IsOnSwap(cell->Position)) continue;
    _board.Hide(chip);
    _world.DelComp<IndestructibleMark>(chip);
    _world.AddComp(chip, ChipDestroyMark());
    _level.Audio->Obstacle(ObstacleSound::Canister);
  }
}

}  // namespace match3
