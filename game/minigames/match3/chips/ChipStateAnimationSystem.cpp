/*
 * Decides anew on each run, from the cell under the chip, whether its idle animations play or
 * stop, and remembers nothing in between. A position without a cell counts as not free.
 */
#include "game/minigames/match3/chips/ChipStateAnimationSystem.h"

#include "engine/math/Vector.h"

namespace match3 {

void ChipStateAnimationSystem::Run() {
  for (auto chip : _animated) {
    IntVec2 coord = _world.GetComp<ChipRefactorComp>(chip).BoardPosition();
    bool isFree = _grid.GetCell(coord) && !_board.IsCellBlocked(coord);
    for (auto& animation : _world.GetComp<ChipStateAnimationComp>(chip).Animations) {
      isFree ? animation->PlayIdleState() : animation->StopIdleState();
    }
  }
}

}  // namespace match3
