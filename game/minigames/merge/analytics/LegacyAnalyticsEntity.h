/*
 * Declares the sender that reports through a plain callback taking two texts. The enumerators
 * double as the names of the events, and the context carries the callback together with the typed
 * analytics needed for one report. Apart from that context the sender keeps no state, so reports
 * don't depend on each other or on their order.
 */
#pragma once

#include "engine/data/Json.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/merge/analytics/IAnalyticsSender.h"

namespace analytics {
// Named only, so that whoever includes this header doesn't also get the typed analytics.
class ITallyxAnalytics;
}

namespace minigames::merge {

// The spelling of each value is what gets sent as the event's name, so renaming one here renames
// the event for whoever receives it.
enum class AnalyticsEventType : uint8_t {
  merge_game_start,
  merge_game_end,
  merge_game_generator_used,
  merge_game_items_combined,
  merge_game_order_new,
  merge_game_order_claimed,
  merge_item_info_show,
  merge_game_board_full,
  merge_game_item_sell,
  merge_game_item_remove,
  merge_game_inventory_put,
  merge_game_inventory_take,
  merge_network_error,
  merge_tutorial_view,
  merge_network_user_sync,
  merge_game_item_activated,
  merge_load_error
};
// Boost.Describe knows only the values listed here. A new event has to be added in both places, or
// its name can't be looked up.
BOOST_DESCRIBE_ENUM(AnalyticsEventType, merge_game_start, merge_game_end, merge_game_generator_used,
                    merge_game_items_combined, merge_game_order_new, merge_game_order_claimed, merge_item_info_show,
                    merge_game_board_full, merge_game_item_sell, merge_game_item_remove, merge_game_inventory_put,
                    merge_game_inventory_take, merge_network_error, merge_tutorial_view, merge_network_user_sync,
                    merge_game_item_activated, merge_load_error)

// What the game reports when the older town has opened it: events with a JSON text.
class LegacyAnalyticsEntity final : public BaseDisposable, public IAnalyticsSender {
 public:
  struct Ctx {
    // The event's name and its text.
    std::function<void(std::string, std::string)> LegacySendAnalyticsEvent;
    // May be missing.
    Ref<analytics::ITallyxAnalytics> TallyxAnalytics;
  };

  // Takes the context over whole; what the callback refers to has to live as long as reports are
  // made.
  explicit LegacyAnalyticsEntity(Ctx ctx) : _ctx(std::move(ctx)) {}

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
  // The way to the callback for all JSON events. Leave `values` out for an event that has nothing
  // to tell but its name.
  void Send(AnalyticsEventType type, const Json& values = {}) const;
  // Shared by new and claimed orders, whose events differ only in `type`.
  void SendOrder(AnalyticsEventType type, const OrderState& order) const;

  Ctx _ctx;
};

}  // namespace minigames::merge
