/*
 * Sells an active item on the board or throws it away, and does nothing if it has no price or no
 * cell.
 */
#include "game/minigames/merge/actions/SellItemGameActionLogic.h"

#include "game/minigames/merge/actions/RemoveItemGameActionLogic.h"
#include "game/minigames/merge/actions/SelectItemGameActionLogic.h"

namespace minigames::merge {

std::optional<uint32_t> SellItemGameActionLogic::PriceOf(Ref<ItemEntity> item) {
  return item && item->IsActive() ? item->Meta()->SellPrice : std::nullopt;
}

void SellItemGameActionLogic::Execute(Ref<ItemEntity> item) {
  auto price = PriceOf(item);
  // Read before the removal takes the item off the grid, as the sync needs the cell.
  auto cell = price ? _board.CellOf(*item) : std::nullopt;
  if (!cell) return;
  _game.Sync->SellItem(*cell);
  _game.Removal->Remove(item);
  _game.Selection->Deselect();
  if (*price > 0) {
    _game.Analytics->SendItemSold(item->Meta()->Id, *price);
    _game.Currency->ChangeCurrency(int(*price));
  } else {
    // A price of 0 brings no currency.
    _game.Analytics->SendItemRemoved(item->Meta()->Id);
  }
  _game.Combo->BreakCombo();
}

}  // namespace minigames::merge
