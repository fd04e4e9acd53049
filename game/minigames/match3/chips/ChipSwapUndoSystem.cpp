/*
 * Acts only in the `Finishing` state, when the grid already has the chips exchanged. A user's swap
 * is judged, and either undone or counted as a step and announced; a swap with a booster is
 * announced without judging or counting, and one that the user didn't make just ends.
 */
#include "game/minigames/match3/chips/ChipSwapUndoSystem.h"

#include "game/minigames/match3/board/BoardEvents.h"
#include "game/minigames/match3/board/ChipComps.h"
#include "game/minigames/match3/board/SwapTrackSystem.h"
#include "game/minigames/match3/config/BonusUtils.h"

namespace match3 {

void ChipSwapUndoSystem::Run() {
  auto& track = *_level.SwapTrack;
  if (track.State() != SwappingState::Finishing) return;
  if (!track.SwappedByUser()) return track.End();

  if (!track.BoosterUsed()) {
    if (!Judge(track.First(), track.Second())) {
      // The ends go in reverse order, since the chips now have to travel back.
      track.Undo(track.Second(), track.First());
      _channels.SwapUndone->ExecuteEach();
      return;
    }
    _world.AddComp(UserStepAppliedEvent());
  }
  // Comes before `End`, while the track still holds the swap that is announced.
  _channels.ChipsSwapped->ExecuteEach(track.First(), track.Second(), track.BoosterUsed());
  track.End();
}

bool ChipSwapUndoSystem::Judge(IntVec2 first, IntVec2 second) {
  using namespace BonusUtils;
  // The exchange is done, so `moved` is the chip that set out from `first`, and `pushed` the one
  // that made way for it.
  auto pushed = _grid.ChipAt(first), moved = _grid.ChipAt(second);
  if (!pushed && !moved) return false;
  std::string pushedId(_board.TypeIdOf(pushed)), movedId(_board.TypeIdOf(moved));
  // Has to come before the bonus branches, or a cube swapped with a canister could go off as a
  // bonus.
  if ((IsCube(pushedId) && IsCanister(movedId)) || (IsCanister(pushedId) && IsCube(movedId))) return false;

  if (_board.IsActivatable(pushed) && _board.IsActivatable(moved)) {
    _world.AddComp(pushed, ChipDestroyMark());
    _world.AddComp(SuperBonus{second, movedId, pushedId});
  } else if (_board.IsActivatable(pushed)) {
    _world.AddComp(pushed, BonusActivateMark{.Position = first, .FromTypeId = movedId, .TypeId = pushedId});
  } else if (_board.IsActivatable(moved)) {
    _world.AddComp(moved, BonusActivateMark{.Position = second, .FromTypeId = pushedId, .TypeId = movedId});
  } else {
    // Without a bonus, the swap stands only if a combination was caught.
    return _channels.WasCombinationCatch->Value();
  }
  return true;
}

}  // namespace match3
