/*
 * Moves the next inventory item to the board and selects it.
 */
#include "game/minigames/merge/actions/TakeFromInventoryGameActionLogic.h"

#include "game/minigames/merge/actions/CreateItemGameActionLogic.h"
#include "game/minigames/merge/actions/SelectItemGameActionLogic.h"

namespace minigames::merge {

void TakeFromInventoryGameActionLogic::Take() {
  // Only looked at here: the item leaves the inventory after it has been made on the board, so a
  // full board or a closed `CanTake` costs nothing.
  auto meta = _game.Inventory->Peek();
  if (!_channels.CanTake->Value() || !meta) return;
  auto coord = _board.FindPlaceFor(*meta, _board.Grid->Size() / 2);
  if (!coord) return NoteBoardIsFull();

  auto item = _game.Creation->CreateNewOnBoard(meta, *coord, FromInventory());
  _game.Inventory->Take();
  _game.Selection->SelectItem(item);
  _game.Sync->InventoryPop({.Coord = *coord}, item->Id());
  _game.Combo->BreakCombo();
}

}  // namespace minigames::merge
