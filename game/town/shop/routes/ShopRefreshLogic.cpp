/*
 * Gathers whatever outdates the shop's offers in one flag, which a timer looks at four times a
 * second. Events between two ticks therefore lead to a single refresh request.
 */
#include "game/town/shop/routes/ShopRefreshLogic.h"

#include "engine/streams/Timers.h"
#include "game/core/debug/DebugPanelWrapper.h"
#include "game/town/map/editing/MapEditEntity.h"
#include "game/town/shop/ShopWidgets.h"
#include "game/town/ui/UiWidgetIds.h"

namespace town::shop {

namespace {

// A change of another resource, such as ActionPoints, leaves the offers as they are.
bool IsCurrency(data::RewardType type) {
  using enum data::RewardType;
  return type == Coins || type == GlintraPoints || type == Fish || type == Birds;
}

// HudMain counts as leaving even when a shop screen stands in the same state. An event that isn't
// a start never counts.
bool LeavesTheShop(const RouteStateEvent& event) {
  using namespace UiWidgetIds;
  std::array screens{ShopDashboard, ShopCategories, ShopCards, GlintraPointsPayment, MapEditing};
  return event.IsStarted() &&
         (event.Contains(HudMain) || std::ranges::none_of(screens, [&](auto* id) { return event.Contains(id); }));
}

}  // namespace

ShopRefreshLogic::ShopRefreshLogic(const Ctx& ctx) {
  auto outdate = [this] { _needToRefresh = true; };
  AddTo(this, ctx.MapItemPlaced.Subscribe(outdate));
  AddTo(this, ctx.MapItemRemoved.Subscribe(outdate));
  AddTo(this, ctx.MissionAccomplished.Subscribe(outdate));
  // With a plain assignment a change of ActionPoints would wipe out what an earlier event had
  // flagged.
  AddTo(this, ctx.UserResourceChanged.Subscribe(
                  [this](data::RewardType type, int, int) { _needToRefresh |= IsCurrency(type); }));
  AddTo(this,
        ctx.UiStateEvent.Subscribe([this](const RouteStateEvent& event) { _needToRefresh |= LeavesTheShop(event); }));
  AddTo(this, New<DebugPanelWrapper>())->AddOption("trigger shop refresh", outdate, "Default");

  AddTo(this, Interval(0.25).Subscribe([this, refresh = ctx.RefreshRequest] {
    // The flag falls before the request runs, so an event that a listener causes meanwhile is kept
    // for the next tick.
    if (std::exchange(_needToRefresh, false)) refresh->ExecuteEach();
  }));
}

}  // namespace town::shop
