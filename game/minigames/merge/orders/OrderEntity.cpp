/*
 * Holds the lines of an order and works out its state from them whenever it is asked, so there is
 * no separate state to keep in step. Giving an item or claiming a reward marks one line and
 * notifies the listeners, who then look at State themselves.
 */
#include "game/minigames/merge/orders/OrderEntity.h"

namespace minigames::merge {

OrderEntity::OrderEntity(OrderState state, Ref<const OrderMeta> meta, const MetaPack& metas)
    : _state(std::move(state)),
      _meta(std::move(meta)),
      _items(LinesOf(_state.Items, metas)),
      _rewards(LinesOf(_state.Rewards, metas)) {}

OrderProcessState OrderEntity::State() const {
  // An empty list counts as done, so an order without rewards goes from Processing straight to
  // Ending.
  if (!std::ranges::all_of(_items, &Line::IsDone)) return OrderProcessState::Processing;
  if (!std::ranges::all_of(_rewards, &Line::IsDone)) return OrderProcessState::Rewarding;
  return OrderProcessState::Ending;
}

void OrderEntity::Complete() {
  for (auto* lines : {&_items, &_rewards}) {
    for (auto& line : *lines) line.IsDone = true;
  }
  // Told once after all lines are set, so no listener sees the order half complete.
  _updated.OnNext();
}

std::vector<OrderEntity::Line> OrderEntity::LinesOf(const std::vector<OrderItemState>& items, const MetaPack& metas) {
  std::vector<Line> lines;
  for (auto& item : items) {
    if (auto meta = metas.FindItem(item.ItemMetaId)) {
      // Since unknown items are skipped, a line's index belongs to Items() or Rewards() and may
      // differ from the place in Saved().
      lines.push_back({meta, item.Obtained});
    } else {
      Log::Error("can't find item meta by id {}", item.ItemMetaId);
    }
  }
  return lines;
}

bool OrderEntity::TryFinish(std::vector<Line>& lines, int line) {
  if (std::exchange(lines.at(size_t(line)).IsDone, true)) return false;
  _updated.OnNext();
  return true;
}

}  // namespace minigames::merge
