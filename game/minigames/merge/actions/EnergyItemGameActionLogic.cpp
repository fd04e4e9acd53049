/*
 * Takes an energy item off the board and credits its amount, then tells the backend and the
 * listeners. An item that is null, off the board or of another type is left alone. The cell is
 * read first because the later steps need it once the item is gone.
 */
#include "game/minigames/merge/actions/EnergyItemGameActionLogic.h"

#include "game/minigames/merge/actions/RemoveItemGameActionLogic.h"
#include "game/minigames/merge/actions/SelectItemGameActionLogic.h"

namespace minigames::merge {

void EnergyItemGameActionLogic::Execute(Ref<ItemEntity> item) {
  auto cell = item ? _board.CellOf(*item) : std::nullopt;
  if (!cell || !item->Meta()->SpecialItem || item->Meta()->SpecialItem->Type != LootNetworkType::ENERGY) return;
  // Cast to unsigned, -1 would become 4294967295. A negative amount gives 0 instead, and the item
  // is used up all the same.
  int amount = std::max(0, item->Meta()->SpecialItem->Amount);

  _game.Removal->Remove(item, IntVec2(cell->Coord));
  _game.Energy->Gain(uint32_t(amount));
  _game.Sync->ConsumeEnergy(*cell);
  _channels.EnergyConsumed->ExecuteEach(cell->Coord, amount);
  _game.Selection->Deselect();
  _game.Combo->BreakCombo();
  Play(MergeSound::EnergyObtain);
}

}  // namespace minigames::merge
