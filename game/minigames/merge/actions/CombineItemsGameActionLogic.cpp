/*
 * Replaces two items of one kind by the next in their sequence. Whatever can forbid the merge is
 * checked before the first removal, so a refusal returns null and leaves the board as it was.
 * After that both go, the new one is created in the freed place, and the listeners, the combo, the
 * backend and the analytics hear of it.
 */
#include "game/minigames/merge/actions/CombineItemsGameActionLogic.h"

#include "game/minigames/merge/actions/CreateItemGameActionLogic.h"
#include "game/minigames/merge/actions/RemoveItemGameActionLogic.h"

namespace minigames::merge {

Ref<ItemEntity> CombineItemsGameActionLogic::Execute(Ref<ItemEntity> from, Ref<ItemEntity> to) {
  // An item dropped on itself would otherwise pass as a pair.
  if (!from || !to || from == to || from->Meta() != to->Meta() || !to->Meta()->Sequence) return nullptr;
  auto next = to->Meta()->Sequence->GetNextItemOrNull(*to->Meta());
  auto fromCell = _board.CellOf(*from), toCell = _board.CellOf(*to);
  if (!next || !next->Board || !fromCell || !toCell) return nullptr;
  // The next one may be larger, and both would be lost if it had no room.
  auto leaving = {*from->GridItem(), *to->GridItem()};
  // If two items of 1x1 make one of 2x1, the second cell it needs must be empty or held by `from`.
  if (!_board.Grid->IsAreaFree(toCell->Coord, next->Board->Size, leaving)) return nullptr;

  auto previousLockState = to->LockState();
  _game.Removal->Remove(from, Replaced());
  _game.Removal->Remove(to, Replaced());
  auto made = _game.Creation->CreateNewOnBoard(next, toCell->Coord);
  if (previousLockState == LockState::Inactive) RevealNeighbours(toCell->Coord);
  _channels.ItemsCombined->ExecuteEach({made->Id(), previousLockState});
  _game.Combo->RegisterMergeEvent(fromCell->Coord, toCell->Coord);
  _game.Sync->Merge(*fromCell, *toCell, made->Id());
  _game.Analytics->SendItemsCombined(next->Id);
  Play(HapticCue::Merge);
  Play(MergeSound::ItemsMerged);
  TryInvoke(_game.QuestPredictItemsCombined);
  return made;
}

void CombineItemsGameActionLogic::RevealNeighbours(IntVec2 coord) const {
  for (IntVec2 offset : {IntVec2(0, 1), IntVec2(1, 0), IntVec2(0, -1), IntVec2(-1, 0)}) {
    auto neighbour = _board.ItemAt(coord + offset);
    if (!neighbour || !neighbour->IsHidden()) continue;
    // Inactive is also the state that Execute looks for, so a later merge onto this neighbour
    // uncovers those on its own four sides.
    neighbour->SetLockState(LockState::Inactive);
    _channels.ItemLockStateChanged->ExecuteEach(neighbour->Id());
  }
}

}  // namespace minigames::merge
