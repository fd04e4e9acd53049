#include "game/minigames/merge/actions/RemoveItemGameActionLogic.h"

namespace minigames::merge {

Task<> RemoveItemGameActionLogic::Remove(Ref<ItemEntity> item, const ItemDestination& destination) {
  if (!item) {
    Log::Warning("Tried to remove null item");
    return Task<>::Done();
  }
  auto flight = New<ItemFlight>(item, destination);
  if (_board.CoordOf(*item)) {
    _board.Grid->Remove(*item->GridItem());
    // Whoever shows it leave still finds it among the items.
    _channels.ItemLeaves->ExecuteEach(flight);
  }
  _board.Items->Remove(item->Id());
  item->Dispose();
  return flight->Arrive();
}

}  // namespace minigames::merge
