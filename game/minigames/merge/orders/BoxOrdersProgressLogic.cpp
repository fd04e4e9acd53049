/*
 * Keeps one number for each open box, the index of its current order, and derives the rest from
 * it. GetNextOrNull reads the numbers, while OrderCompleted moves them on and may open another
 * box. A box without a number is closed, and one whose number has reached the count of its orders
 * is done.
 */
#include "game/minigames/merge/orders/BoxOrdersProgressLogic.h"

namespace minigames::merge {

BoxOrdersProgressLogic::BoxOrdersProgressLogic(const GameParts& game, const std::vector<OrderBoxNetworkState>& saved)
    : _sync(game.Sync), _boxes(game.Metas->Orders.Boxes) {
  constexpr size_t done = std::numeric_limits<size_t>::max();
  // The largest number stays beyond the last order even if the content later gives the box more
  // orders. The saved stages have to be in place before the loop below, or Unlock would take these
  // boxes for new ones.
  for (auto& box : saved) _stages[box.OrderBoxMetaId] = box.IsCompleted ? done : size_t(box.CurrentBoxStage);
  for (auto& box : _boxes) {
    if (box->UnlockedOnStart) Unlock(box->Id);
  }
}

std::optional<BoxOrdersProgressLogic::Next> BoxOrdersProgressLogic::GetNextOrNull(
    const std::set<std::string>& activeOrders) const {
  for (auto& box : _boxes) {
    auto stage = _stages.find(box->Id);
    if (stage == _stages.end() || stage->second >= box->Orders.size()) continue;
    auto& order = box->Orders[stage->second];
    // A box whose current order is already open is passed over, not waited for, so a later box can
    // give its order meanwhile.
    if (!activeOrders.contains(order->Id)) return Next{order, box->Id};
  }
  return {};
}

// The box goes on at once, whether or not there is a place for its next order: it would give the same one again.
void BoxOrdersProgressLogic::OrderCompleted(const OrderMeta& order) {
  for (auto& box : _boxes) {
    auto stage = _stages.find(box->Id);
    bool isCurrent =
        stage != _stages.end() && stage->second < box->Orders.size() && box->Orders[stage->second]->Id == order.Id;
    // In a box of two orders, completing the second moves the stage from 1 to 2, which equals the
    // size and so means done.
    if (isCurrent) ++stage->second;
  }
  if (order.CompletionBox) Unlock(order.CompletionBox->Id);
}

std::optional<size_t> BoxOrdersProgressLogic::GetUnfinishedStage(const OrderBoxMeta& box) const {
  auto stage = _stages.find(box.Id);
  return stage == _stages.end() || stage->second >= box.Orders.size() ? std::nullopt : std::optional(stage->second);
}

void BoxOrdersProgressLogic::Unlock(const std::string& boxId) {
  // Nothing is inserted for a box that is already known, so its progress isn't reset and the
  // backend isn't told again.
  if (_stages.try_emplace(boxId, 0).second) _sync->UnlockOrderBox(boxId);
}

}  // namespace minigames::merge
