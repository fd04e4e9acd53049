/*
 * Exchanges two different board items of the same size.
 */
#include "game/minigames/merge/actions/SwapItemsGameActionLogic.h"

namespace minigames::merge {

void SwapItemsGameActionLogic::Execute(Ref<ItemEntity> item1, Ref<ItemEntity> item2) {
  // Both cells are read before the swap, so that the sync is told the places the items had until
  // then.
  auto cell1 = item1 ? _board.CellOf(*item1) : std::nullopt, cell2 = item2 ? _board.CellOf(*item2) : std::nullopt;
  if (!cell1 || !cell2 || item1 == item2 || item1->GridItem()->Size != item2->GridItem()->Size) return;
  _board.Grid->Swap(*item1->GridItem(), *item2->GridItem());
  _game.Sync->Move(*cell1, *cell2);
  _game.Combo->BreakCombo();
}

}  // namespace minigames::merge
