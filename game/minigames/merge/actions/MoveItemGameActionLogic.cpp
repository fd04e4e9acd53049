/*
 * Moves a board item if the target area is free for its size, tells the sync both places and
 * breaks the combo.
 */
#include "game/minigames/merge/actions/MoveItemGameActionLogic.h"

namespace minigames::merge {

void MoveItemGameActionLogic::Execute(Ref<ItemEntity> item, IntVec2 to) {
  auto from = item ? _board.CellOf(*item) : std::nullopt;
  if (!from || !_board.Grid->IsAreaFree(to, item->GridItem()->Size)) return;
  _board.Grid->Move(*item->GridItem(), to);
  _game.Sync->Move(*from, {.Coord = to});
  _game.Combo->BreakCombo();
}

}  // namespace minigames::merge
