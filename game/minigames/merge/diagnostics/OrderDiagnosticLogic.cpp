/*
 * Reports orders that the player seems unable to complete, judging by the board, the inventory and
 * what generators and order boxes may still give. Orders that are there at the start are checked
 * at once, later ones when no claim is under way. An item passes if it is there, can be merged
 * from lower ones, or comes from a generator that can itself be had, which is found by recursion.
 * A failure goes to the log and to analytics.
 */
#include "game/minigames/merge/diagnostics/OrderDiagnosticLogic.h"

#include "engine/tasks/Waits.h"
#include "game/minigames/merge/actions/ClaimOrderGameActionLogic.h"
#include "game/minigames/merge/orders/OrdersEntity.h"

namespace minigames::merge {

namespace {

std::string CollectionToString(const std::vector<std::string>& texts) {
  return fmt::format("[{}]", fmt::join(texts, ", "));
}

}  // namespace

OrderDiagnosticLogic::OrderDiagnosticLogic(Ref<GameRules> rules) : _rules(std::move(rules)), _game(_rules->Parts()) {
  auto& orders = *_rules->Orders->ActiveOrders();
  AddTo(this, orders.Added().Subscribe([this](int, auto& order) { CheckNewOrder(order); }));
  for (auto& order : orders) CheckOrder(*order);
}

// What the last customer gives may be what the next one wants.
Task<> OrderDiagnosticLogic::CheckNewOrder(Ref<OrderEntity> order) {
  co_await WaitUntil([this] { return !_rules->ClaimOrder->IsProcessingOrderClaim(); });
  // This logic may have been disposed of during the wait.
  if (!IsDisposed()) CheckOrder(*order);
}

void OrderDiagnosticLogic::CheckOrder(const OrderEntity& order) {
  for (auto& line : order.Items()) {
    if (line.IsDone) continue;
    auto& orderId = order.Saved().MetaId;
    if (IsItemObtainable(*line.Item)) {
      Log::Info("<color=green>[Order Diagnostics]</color> itemMetaId={} orderMetaId={}: OK", line.Item->Id, orderId);
    } else {
      HandleCheckFail(line.Item->Id, orderId);
    }
  }
}

void OrderDiagnosticLogic::HandleCheckFail(const std::string& itemId, const std::string& orderId) {
  std::vector<std::string> board, inventory;
  for (auto& [id, item] : *_game.Board->Items) {
    // An item may have no cell, and is then listed with null.
    auto cell = _game.Board->CoordOf(*item);
    board.push_back(fmt::format("{{coord={}, itemMetaId={}, state={}}}",
                                cell ? fmt::format("[{}, {}]", cell->x, cell->y) : "null", item->Meta()->Id,
                                NameOf(item->LockState())));
  }
  for (auto& item : *_game.Inventory->InventoryItems()) inventory.push_back(item->Id);
  Log::Error(
      "<color=red>[Order Diagnostics]</color> have incompletable order(s) with item={}, order={}, inventory={}, "
      "board={}",
      itemId, orderId, CollectionToString(inventory), CollectionToString(board));
  _game.Analytics->SendOrderIsIncompletable(itemId, orderId, board, inventory);
}

bool OrderDiagnosticLogic::IsItemObtainable(const ItemMeta& item) const {
  // Shared by the whole search for this item, and new for the next one.
  Visited visited;
  return HasItem(item) || WorthOf(item, false).IsEnough() || IsItemGeneratorObtainable(item, visited);
}

bool OrderDiagnosticLogic::HasItem(const ItemMeta& item) const {
  auto counts = GetItemCountInfo(item.Id);
  return counts.ActiveCount > 0 || counts.InventoryCount > 0;
}

OrderDiagnosticLogic::ItemCountInfo OrderDiagnosticLogic::GetItemCountInfo(const std::string& metaId) const {
  ItemCountInfo counts;
  for (auto& [id, item] : *_game.Board->Items) {
    if (item->Meta()->Id != metaId) continue;
    counts.ActiveCount += item->IsActive();
    counts.InactiveCount += item->IsInactive();
    counts.HiddenCount += item->IsHidden();
  }
  counts.InventoryCount = int(std::ranges::count(*_game.Inventory->InventoryItems(), metaId, &ItemMeta::Id));
  return counts;
}

// A locked item only counts if there is one to merge it with, unless the player will get there some day.
OrderDiagnosticLogic::SequenceWorth OrderDiagnosticLogic::WorthOf(const ItemMeta& item, bool includeLocked) const {
  if (!item.Sequence) return {};
  int level = item.Sequence->GetLevel(item.Id);
  // Counts in items of the lowest level, of which two make one of the next: level 2 costs 4.
  SequenceWorth result{.Cost = int64_t(1) << level};
  for (int i = level; i >= 0; --i) {
    auto counts = GetItemCountInfo(item.Sequence->ItemMetas.at(size_t(i))->Id);
    int free = counts.ActiveCount + counts.InventoryCount;
    // With one free and three locked items at level 0, min(3, 1) lets one locked item count, which
    // gives 2. Together with one free item at level 1, also worth 2, that makes the 4 that level 2
    // costs.
    int locked = includeLocked ? counts.InactiveCount + counts.HiddenCount : std::min(counts.InactiveCount, free);
    result.Worth += int64_t(free + locked) << i;
  }
  return result;
}

bool OrderDiagnosticLogic::IsItemGeneratorObtainable(const ItemMeta& item, Visited& visited) const {
  auto& sources = item.SourceGenerators;
  for (auto* generators : {&sources.ItemGenerators, &sources.SequenceGenerators}) {
    for (auto& generator : *generators) {
      // The links to generators are weak, and one whose generator is gone is skipped.
      if (auto known = generator.Lock(); known && CanCreateGenerator(*known, visited)) return true;
    }
  }
  return false;
}

bool OrderDiagnosticLogic::CanCreateGenerator(const ItemMeta& generator, Visited& visited) const {
  // Generators may come from each other, and this ends the circle. A second visit can say no,
  // since a yes would have ended the whole search already.
  if (!visited.insert(generator.Id).second) return false;
  if (HasItem(generator)) return true;
  auto worth = WorthOf(generator, true);
  int promised = generator.Sequence ? GetItemsCountFromUnfinishedBoxes(generator.Sequence->ItemMetas.front()->Id) : 0;
  // Promised items are of the lowest level, worth 1 each, so they can be added as they are.
  worth.Worth += promised;
  return worth.IsEnough() || IsItemGeneratorObtainable(generator, visited);
}

int OrderDiagnosticLogic::GetItemsCountFromUnfinishedBoxes(const std::string& metaId) const {
  int count = 0;
  for (auto& box : _game.Metas->Orders.Boxes) {
    auto stage = _rules->Orders->Boxes().GetUnfinishedStage(*box);
    // Goes from the unfinished stage to the last order: at stage 3 of 5 orders, those at 3 and 4.
    // A box without such a stage adds nothing.
    for (size_t i = stage.value_or(box->Orders.size()); i < box->Orders.size(); ++i) {
      // An order counts once if the item is among its rewards.
      count += std::ranges::any_of(box->Orders[i]->Rewards, [&](auto& reward) { return reward.Item->Id == metaId; });
    }
  }
  return count;
}

}  // namespace minigames::merge
