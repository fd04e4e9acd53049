/*
 * Gives an order everything it still lacks in one go. The items are first chosen for all open
 * lines, and if one line finds none, nothing has changed yet. Then each item is reported,
 * deselected, removed and ticked off, while the flights overlap.
 */
#include "game/minigames/merge/actions/GiveItemToOrderGameActionLogic.h"

#include "game/minigames/merge/actions/RemoveItemGameActionLogic.h"
#include "game/minigames/merge/actions/SelectItemGameActionLogic.h"

namespace minigames::merge {

Task<bool> GiveItemToOrderGameActionLogic::Execute(Ref<OrderEntity> order) {
  auto items = order ? FindItemsFor(*order) : std::nullopt;
  if (!items) co_return false;

  std::vector<Task<>> flights;
  for (int line = 0; line < int(items->size()); ++line) {
    auto& item = (*items)[size_t(line)];
    if (!item) continue;
    // With the last one the order may be complete, which the backend must not hear before.
    _game.Sync->SubmitItemToOrder(item->Id(), order->Id());
    // Cleared before the removal, which disposes the item.
    if (_channels.SelectedItem->Value() == item) _game.Selection->Deselect();
    flights.push_back(_game.Removal->Remove(item, IntoOrder{order->Id(), line}));
    order->TryGiveItem(line);
  }
  // Awaited only after the loop, so that the items leave together and not one after another.
  for (auto& flight : flights) co_await flight;
  co_return true;
}

std::optional<std::vector<Ref<ItemEntity>>> GiveItemToOrderGameActionLogic::FindItemsFor(
    const OrderEntity& order) const {
  std::vector<Ref<ItemEntity>> chosen;
  for (auto& line : order.Items()) {
    auto fits = [&](auto& entry) {
      auto& item = entry.second;
      // Without the look into `chosen`, two lines wanting the same kind would get the same item.
      return item->IsActive() && item->Meta() == line.Item && std::ranges::find(chosen, item) == chosen.end();
    };
    auto entry = line.IsDone ? _board.Items->end() : std::ranges::find_if(*_board.Items, fits);
    if (!line.IsDone && entry == _board.Items->end()) return {};
    // The null holds the place, so that indices here match those of the order's lines.
    chosen.push_back(line.IsDone ? nullptr : entry->second);
  }
  return chosen;
}

}  // namespace minigames::merge
