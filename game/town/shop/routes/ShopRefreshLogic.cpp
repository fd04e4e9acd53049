#include "game/town/shop/routes/ShopRefreshLogic.h"

#include "engine/streams/Timers.h"
#include "game/core/debug/DebugPanelWrapper.h"
#include "game/town/ui/UiWidgetIds.h"

namespace town::shop {

namespace {

bool IsCurrency(data::RewardType type) {
  using enum data::RewardType;
  return type == Coins || type == GlintraPoints || type == Fish || type == Birds;
}

bool LeavesTheShop(const RouteStateEvent& event) {
  using namespace UiWidgetIds;
  std::array screens{ShopDashboard, ShopCategories, ShopCards, GlintraPointsPayment, MapEditing};
  return event.IsStarted() &&
         (event.Contains(HudMain) || std::ranges::none_of(screens, [&](auto* id) { return event.Contains(id); }));
}

}  // namespace

ShopRefreshLogic::ShopRefreshLogic(const Ctx& ctx) {
  auto outdate = [this] { _needToRefresh = true; };
  Add(ctx.MapItemPlaced.Subscribe(outdate));
  Add(ctx.MapItemRemoved.Subscribe(outdate));
  Add(ctx.MissionAccomplished.Subscribe(outdate));
  Add(ctx.UserResourceChanged.Subscribe(
      [this](data::RewardType type, int, int) { _needToRefresh |= IsCurrency(type); }));
  Add(ctx.UiStateEvent.Subscribe([this](const RouteStateEvent& event) { _needToRefresh |= LeavesTheShop(event); }));
  Add(New<DebugPanelWrapper>())->AddOption("trigger shop refresh", outdate, "Default");

  Add(Interval(0.25).Subscribe([this, refresh = ctx.RefreshRequest] {
    if (std::exchange(_needToRefresh, false)) refresh->ExecuteEach();
  }));
}

}  // namespace town::shop
