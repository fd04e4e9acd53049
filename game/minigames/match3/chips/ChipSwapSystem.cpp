/*
 * Carries a swap from request to exchange. `Swap` only files it with the track; `Run` then marks
 * the chips through `Begin`, waits until neither is on the move, and hands the track on as
 * `Finishing`, a state that it doesn't touch itself.
 */
#include "game/minigames/match3/chips/ChipSwapSystem.h"

#include "engine/random/Random.h"
#include "game/minigames/match3/board/ChipComps.h"

namespace match3 {

void ChipSwapSystem::Swap(IntVec2 from, IntVec2 to, bool booster) {
  if (_track.IsIdling()) _track.Request(from, to, booster);
}

void ChipSwapSystem::Run() {
  if (_track.IsIdling() || _track.State() == SwappingState::Finishing) return;
  Cell* first = _grid.GetCell(_track.First());
  Cell* second = _grid.GetCell(_track.Second());
  // One empty cell is fine, so a chip can be swapped into a gap; two empty ones leave nothing to
  // move.
  if (!first || !second || (!first->ChipEntity && !second->ChipEntity)) return _track.End();
  if (_track.State() != SwappingState::Performing) return Begin(*first, *second);

  if (_board.IsChipOnMove(first->ChipEntity) || _board.IsChipOnMove(second->ChipEntity)) return;
  // Until now the grid still had both chips in their old cells, so whoever judges the swap must
  // wait for `Finish`.
  std::swap(first->ChipEntity, second->ChipEntity);
  _track.Finish();
}

void ChipSwapSystem::Begin(const Cell& first, const Cell& second) {
  if (IsStuck(first) || IsStuck(second)) return _track.End();
  // Two bonuses merge where the second one stands.
  bool isMerge =
      _board.IsActivatable(first.ChipEntity) && _board.IsActivatable(second.ChipEntity) && !_track.BoosterUsed();
  _world.AddComp(first.ChipEntity, OnSwapMark{second.Position});
  // In a merge the second chip gets no mark, and so stays in place while the first comes to it.
  if (!isMerge) _world.AddComp(second.ChipEntity, OnSwapMark{first.Position});
  _level.Audio->Swipe(The<Random>().Int(0, 2) == 1);
  _track.Perform();
}

bool ChipSwapSystem::IsStuck(const Cell& cell) const {
  return _level.Holding->IsOnHold(cell.ChipEntity) || _board.IsCellBlocked(cell.Position);
}

}  // namespace match3
