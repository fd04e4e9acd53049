/*
 * Sets the reports that the game can make, so that whoever reports needn't know where they go. One
 * sender in this program writes them as named events with JSON text, another passes them to typed
 * events. Ids that may be missing stay optional up to here, and each sender decides how to write
 * their absence.
 */
#pragma once

#include "game/minigames/merge/network/UserNetworkState.h"
#include "game/minigames/merge/orders/OrderState.h"

namespace minigames::merge {

// From where the player has opened an item's details.
enum class AnalyticsItemInfoUiSource : uint8_t { details_item, order_item, ui_item_info, locked_board_cell };
// The names listed here are sent as text for the source, so renaming a value changes the reports.
BOOST_DESCRIBE_ENUM(AnalyticsItemInfoUiSource, details_item, order_item, ui_item_info, locked_board_cell)

// What the game reports. Items are named by their metas.
class IAnalyticsSender {
 public:
  using Id = std::string;
  using OptionalId = std::optional<std::string>;
  using Ids = std::vector<std::string>;

  virtual ~IAnalyticsSender() = default;

  virtual void SendMergeGameStarted(uint32_t energy, const std::vector<BoardItemNetworkState>& boardItems) = 0;
  virtual void SendMergeGameClosed(uint32_t energy) = 0;
  virtual void SendItemSold(const Id& item, uint32_t price) = 0;
  virtual void SendItemRemoved(const Id& item) = 0;
  // `item` is missing when the generator couldn't be used, `nextItem` while it recharges.
  virtual void SendGeneratorUsed(const Id& generator, const OptionalId& item, const OptionalId& nextItem,
                                 bool isDestroyed, uint32_t energy) = 0;
  virtual void SendTakeFromInventory(const Id& item, const OptionalId& nextItem, int itemsInInventory) = 0;
  virtual void SendPutToInventory(const Id& item, int itemsInInventory) = 0;
  virtual void SendOrderClaimed(const OrderState& order) = 0;
  virtual void SendNewOrder(const OrderState& order) = 0;
  virtual void SendBorderFull() = 0;
  virtual void SendItemDetailsUiShow(const Id& item, const OptionalId& previousItem,
                                     AnalyticsItemInfoUiSource source) = 0;
  // With an empty id the JSON sender reports nothing, while the typed one passes it on.
  virtual void SendItemsCombined(const Id& newItem) = 0;
  virtual void SendStartTutorialState(int step) = 0;
  // Takes seconds; the JSON sender turns them into milliseconds.
  virtual void SendNetworkUserSync(float seconds) = 0;
  // Each part may be missing. For the HTTP code the JSON sender then writes null and the typed one
  // 0.
  virtual void SendNetworkError(std::optional<int> httpCode, const OptionalId& serverCode,
                                const OptionalId& clientReason) = 0;
  virtual void SendLoadError(const std::string& reason) = 0;
  virtual void SendItemActivated(const Id& item) = 0;
  virtual void SendOrderIsIncompletable(const Id& item, const Id& order, const Ids& boardState,
                                        const Ids& inventoryState) = 0;
};

}  // namespace minigames::merge
