/*
 * Turns each report into an event name and a JSON text and hands both to the callback in the
 * context. Nearly all reports build their values and go through `Send`, the two about orders by
 * way of `SendOrder`, which gives them the same shape. The exception is the diagnosis of an order
 * that can't be completed, which goes to the typed analytics instead. The test compares the texts
 * literally, so keys and their order matter.
 */
#include "game/minigames/merge/analytics/LegacyAnalyticsEntity.h"

#include "engine/data/Records.h"
#include "game/analytics/counts/AnalyticsExtensions.h"
#include "game/analytics/typed/ITallyxAnalytics.h"
#include "game/analytics/typed/TallyxAnalytics.h"
#include "game/core/invoke/TryInvoke.h"

namespace minigames::merge {

using enum AnalyticsEventType;

// The event is named by its enumerator. Null values, the default, give an empty text and not the
// word null, as for `SendBorderFull`.
void LegacyAnalyticsEntity::Send(AnalyticsEventType type, const Json& values) const {
  TryInvoke(_ctx.LegacySendAnalyticsEvent, std::string(NameOf(type)), values.is_null() ? "" : values.dump());
}

void LegacyAnalyticsEntity::SendMergeGameStarted(uint32_t energy,
                                                 const std::vector<BoardItemNetworkState>& boardItems) {
  // Equal items are counted together: a, b and a again become a: 2 and b: 1.
  auto counts = analytics::ToAnalyticsDictionary(boardItems, [](auto& item) { return item.Item.MetaId; });
  Send(merge_game_start, {{"energy", energy}, {"board_items", ToJson(counts)}});
}

void LegacyAnalyticsEntity::SendMergeGameClosed(uint32_t energy) { Send(merge_game_end, {{"energy", energy}}); }

void LegacyAnalyticsEntity::SendItemSold(const Id& item, uint32_t price) {
  Send(merge_game_item_sell, {{"item", item}, {"sell_price", price}});
}

void LegacyAnalyticsEntity::SendItemRemoved(const Id& item) { Send(merge_game_item_remove, {{"item", item}}); }

// A next item without a name is one all the same here.
void LegacyAnalyticsEntity::SendGeneratorUsed(const Id& generator, const OptionalId& item, const OptionalId& nextItem,
                                              bool isDestroyed, uint32_t energy) {
  // Destruction outranks the rest, so a last use is told as destroyed even if no next item is
  // left. Only a missing next item means recharging.
  auto* state = isDestroyed ? "destroyed" : nextItem ? "none" : "recharging";
  Send(merge_game_generator_used,
       {{"generator_id", generator}, {"item", item.value_or("")}, {"energy", energy}, {"new_state", state}});
}

void LegacyAnalyticsEntity::SendTakeFromInventory(const Id& item, const OptionalId& nextItem, int itemsInInventory) {
  // A missing next item is written as an empty text, so the key is there either way.
  Send(merge_game_inventory_take,
       {{"item", item}, {"next_item", nextItem.value_or("")}, {"items_in_inventory", itemsInInventory}});
}

void LegacyAnalyticsEntity::SendPutToInventory(const Id& item, int itemsInInventory) {
  Send(merge_game_inventory_put, {{"item", item}, {"items_in_inventory", itemsInInventory}});
}

void LegacyAnalyticsEntity::SendOrder(AnalyticsEventType type, const OrderState& order) const {
  // Made an array at once, so that an order without items gives an empty list and not null.
  Json items = Json::array();
  for (auto& item : order.Items) items.push_back(item.ItemMetaId);
  // Unlike the wanted items, which are listed one by one with repeats, rewards are counted: x, x
  // and y become x: 2 and y: 1.
  auto rewards = analytics::ToAnalyticsDictionary(order.Rewards, &OrderItemState::ItemMetaId);
  Send(type, {{"box_id", order.BoxId}, {"id", order.MetaId}, {"items", items}, {"rewards", ToJson(rewards)}});
}

void LegacyAnalyticsEntity::SendOrderClaimed(const OrderState& order) { SendOrder(merge_game_order_claimed, order); }

void LegacyAnalyticsEntity::SendNewOrder(const OrderState& order) { SendOrder(merge_game_order_new, order); }

void LegacyAnalyticsEntity::SendBorderFull() { Send(merge_game_board_full); }

void LegacyAnalyticsEntity::SendItemDetailsUiShow(const Id& item, const OptionalId& previousItem,
                                                  AnalyticsItemInfoUiSource source) {
  Send(merge_item_info_show,
       {{"source", NameOf(source)}, {"item", item}, {"previous_item", previousItem.value_or("")}});
}

void LegacyAnalyticsEntity::SendItemsCombined(const Id& newItem) {
  // An empty id sends no event at all.
  if (!newItem.empty()) Send(merge_game_items_combined, {{"result_item", newItem}});
}

void LegacyAnalyticsEntity::SendStartTutorialState(int step) { Send(merge_tutorial_view, {{"step", step}}); }

// In milliseconds.
void LegacyAnalyticsEntity::SendNetworkUserSync(float seconds) {
  // The cast cuts off what is less than a millisecond; 2.9 seconds become 2900.
  Send(merge_network_user_sync, {{"duration", int(seconds * 1000)}});
}

void LegacyAnalyticsEntity::SendNetworkError(std::optional<int> httpCode, const OptionalId& serverCode,
                                             const OptionalId& clientReason) {
  // What is missing is written as null here, not as an empty text like the optional ids of the
  // other events.
  Send(merge_network_error,
       {{"http_code", ToJson(httpCode)}, {"server_code", ToJson(serverCode)}, {"client_reason", ToJson(clientReason)}});
}

void LegacyAnalyticsEntity::SendLoadError(const std::string& reason) { Send(merge_load_error, {{"reason", reason}}); }

void LegacyAnalyticsEntity::SendItemActivated(const Id& item) { Send(merge_game_item_activated, {{"item", item}}); }

void LegacyAnalyticsEntity::SendOrderIsIncompletable(const Id& item, const Id& order, const Ids& boardState,
                                                     const Ids& inventoryState) {
  // Without the typed analytics this report is silently dropped, and the callback doesn't hear of
  // it either.
  if (!_ctx.TallyxAnalytics) return;
  _ctx.TallyxAnalytics->GetTallyx()->MergeDiagnosticsOrderIncompletable(boardState, inventoryState, order, item);
}

}  // namespace minigames::merge
