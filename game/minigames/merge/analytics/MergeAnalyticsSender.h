/*
 * Declares the sender that reports through typed events rather than JSON texts. It implements the
 * same interface as the JSON sender, so either can serve whoever makes the reports, and it holds
 * nothing but the analytics it passes them to.
 */
#pragma once

#include "game/analytics/typed/ITallyxAnalytics.h"
#include "game/minigames/merge/analytics/IAnalyticsSender.h"

namespace minigames::merge {

// Reports to the catalogue of typed events.
class MergeAnalyticsSender final : public Object, public IAnalyticsSender {
 public:
  // The analytics must not be null, since every report uses it without a check. The JSON sender,
  // by contrast, can do without it.
  explicit MergeAnalyticsSender(Ref<analytics::ITallyxAnalytics> analytics) : _analytics(std::move(analytics)) {}

  void SendMergeGameStarted(uint32_t energy, const std::vector<BoardItemNetworkState>& boardItems) override;
  void SendMergeGameClosed(uint32_t energy) override;
  void SendItemSold(const Id& item, uint32_t price) override;
  void SendItemRemoved(const Id& item) override;
  void SendGeneratorUsed(const Id& generator, const OptionalId& item, const OptionalId& nextItem, bool isDestroyed,
                         uint32_t energy) override;
  void SendTakeFromInventory(const Id& item, const OptionalId& nextItem, int itemsInInventory) override;
  void SendPutToInventory(const Id& item, int itemsInInventory) override;
  void SendOrderClaimed(const OrderState& order) override;
  void SendNewOrder(const OrderState& order) override;
  void SendBorderFull() override;
  void SendItemDetailsUiShow(const Id& item, const OptionalId& previousItem, AnalyticsItemInfoUiSource source) override;
  void SendItemsCombined(const Id& newItem) override;
  void SendStartTutorialState(int step) override;
  void SendNetworkUserSync(float seconds) override;
  void SendNetworkError(std::optional<int> httpCode, const OptionalId& serverCode,
                        const OptionalId& clientReason) override;
  void SendLoadError(const std::string& reason) override;
  void SendItemActivated(const Id& item) override;
  void SendOrderIsIncompletable(const Id& item, const Id& order, const Ids& boardState,
                                const Ids& inventoryState) override;

 private:
  // Set once on creation and not replaced afterwards; the events are fetched from it with each
  // report, so none are kept here.
  Ref<analytics::ITallyxAnalytics> _analytics;
};

}  // namespace minigames::merge
