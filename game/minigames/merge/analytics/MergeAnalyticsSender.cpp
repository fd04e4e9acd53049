/*
 * Passes each report on to the matching typed event. There is no state besides the analytics,
 * whose `GetTallyx` is asked anew for every report. The work lies in fitting the arguments:
 * unsigned numbers become int, orders are split into wanted items and counted rewards, and many
 * events take their arguments in another order than the interface does. Take care there, as
 * swapped ids of the same type would still compile.
 */
#include "game/minigames/merge/analytics/MergeAnalyticsSender.h"

#include "engine/base/Enum.h"
#include "engine/data/Records.h"
#include "game/analytics/counts/AnalyticsExtensions.h"
#include "game/analytics/typed/TallyxAnalytics.h"

namespace minigames::merge {

namespace {

using analytics::MergeGeneratorUsedNewState;

// Keeps the order of the lines and repeats an id that is wanted twice.
std::vector<std::string> WantedBy(const OrderState& order) {
  std::vector<std::string> ids;
  for (auto& item : order.Items) ids.push_back(item.ItemMetaId);
  return ids;
}

// Rewards are added up by id instead, so two of the same become one entry with the count 2.
analytics::Counts PromisedBy(const OrderState& order) {
  return analytics::ToAnalyticsDictionary(order.Rewards, &OrderItemState::ItemMetaId);
}

}  // namespace

void MergeAnalyticsSender::SendMergeGameStarted(uint32_t energy, const std::vector<BoardItemNetworkState>& boardItems) {
  auto counts = analytics::ToAnalyticsDictionary(boardItems, [](auto& item) { return item.Item.MetaId; });
  // The counts travel as JSON here, while the order events get theirs as they are.
  _analytics->GetTallyx()->MergeGameShowed(ToJson(counts), int(energy));
}

void MergeAnalyticsSender::SendMergeGameClosed(uint32_t energy) {
  _analytics->GetTallyx()->MergeGameClosed(int(energy));
}

void MergeAnalyticsSender::SendItemSold(const Id& item, uint32_t price) {
  _analytics->GetTallyx()->MergeItemSold(item, int(price));
}

void MergeAnalyticsSender::SendItemRemoved(const Id& item) { _analytics->GetTallyx()->MergeItemDeleted(item); }

void MergeAnalyticsSender::SendGeneratorUsed(const Id& generator, const OptionalId& item, const OptionalId& nextItem,
                                             bool isDestroyed, uint32_t energy) {
  // Destruction comes first. After that a next item with an empty id counts as none and means
  // recharging, where the JSON sender would say "none".
  auto state = isDestroyed                     ? MergeGeneratorUsedNewState::DESTROYED
               : nextItem.value_or("").empty() ? MergeGeneratorUsedNewState::RECHARGING
                                               : MergeGeneratorUsedNewState::NONE;
  // The made item goes before the generator, the reverse of the parameters above. It stays missing
  // if nothing was made.
  _analytics->GetTallyx()->MergeGeneratorUsed(item, generator, int(energy), state);
}

void MergeAnalyticsSender::SendTakeFromInventory(const Id& item, const OptionalId& nextItem, int itemsInInventory) {
  // The number of items stands between the two ids here.
  _analytics->GetTallyx()->MergeInventoryClicked(item, itemsInInventory, nextItem);
}

void MergeAnalyticsSender::SendPutToInventory(const Id& item, int itemsInInventory) {
  _analytics->GetTallyx()->MergeInventoryReceived(item, itemsInInventory);
}

void MergeAnalyticsSender::SendOrderClaimed(const OrderState& order) {
  _analytics->GetTallyx()->MergeOrderRewardReceived(order.BoxId, order.MetaId, WantedBy(order), PromisedBy(order));
}

void MergeAnalyticsSender::SendNewOrder(const OrderState& order) {
  _analytics->GetTallyx()->MergeOrderReceived(order.BoxId, order.MetaId, WantedBy(order), PromisedBy(order));
}

void MergeAnalyticsSender::SendBorderFull() { _analytics->GetTallyx()->MergeBoardFullShowed(); }

void MergeAnalyticsSender::SendItemDetailsUiShow(const Id& item, const OptionalId& previousItem,
                                                 AnalyticsItemInfoUiSource source) {
  // The source is sent as the name of its enumerator.
  _analytics->GetTallyx()->MergeItemInfoShowed(item, previousItem, std::string(NameOf(source)));
}

// Passes on an empty id too, unlike the JSON sender.
void MergeAnalyticsSender::SendItemsCombined(const Id& newItem) { _analytics->GetTallyx()->MergeItemCombined(newItem); }

void MergeAnalyticsSender::SendStartTutorialState(int step) { _analytics->GetTallyx()->MergeTutorialShowed(step); }

void MergeAnalyticsSender::SendNetworkUserSync(float seconds) {
  // A whole number of seconds, not milliseconds as in the JSON event.
  _analytics->GetTallyx()->MergeNetworkSync(ToInt(seconds));
}

void MergeAnalyticsSender::SendNetworkError(std::optional<int> httpCode, const OptionalId& serverCode,
                                            const OptionalId& clientReason) {
  // The event wants a number, so 0 stands for an error without an HTTP code. The other two may
  // stay missing.
  _analytics->GetTallyx()->MergeNetworkErrorRaised(clientReason, httpCode.value_or(0), serverCode);
}

void MergeAnalyticsSender::SendLoadError(const std::string& reason) {
  _analytics->GetTallyx()->MergeGameErrorRaised(reason);
}

void MergeAnalyticsSender::SendItemActivated(const Id& item) { _analytics->GetTallyx()->MergeItemActivated(item); }

void MergeAnalyticsSender::SendOrderIsIncompletable(const Id& item, const Id& order, const Ids& boardState,
                                                    const Ids& inventoryState) {
  // Board and inventory come first here, then the order and last the item.
  _analytics->GetTallyx()->MergeDiagnosticsOrderIncompletable(boardState, inventoryState, order, item);
}

}  // namespace minigames::merge
