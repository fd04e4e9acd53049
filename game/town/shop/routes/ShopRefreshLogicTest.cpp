/*
 * Drives the refresh logic and the purchase memory with plain commands in place of the game's
 * events. The first test counts the refresh requests that come after each step, the second
 * compares the saved category and the scroll flag after purchases and a reset.
 */
#include "game/town/shop/routes/ShopRefreshLogic.h"

#include "engine/test/TestGame.h"
#include "game/town/shop/routes/ShopPurchaseStateSaveLogic.h"

namespace town::shop {

TEST(ShopRefresh, ComesOnceForWhatChangesTheOffersAndForLeaving) {
  TestGame game;
  auto placed = New<Command<>>(), removed = New<Command<>>(), refresh = New<Command<>>();
  auto accomplished = New<Command<int64_t>>();
  auto changed = New<Command<data::RewardType, int, int>>();
  auto routed = New<Command<RouteStateEvent>>();
  AddTo(game, New<ShopRefreshLogic>({placed, removed, accomplished, changed, routed, refresh}));
  int count = 0;
  AddTo(game, refresh->Subscribe([&] { ++count; }));
  // 0.6 s spans at least two ticks of 0.25 s, so a request that came twice would be counted twice.
  // The exchange starts the next step from zero.
  auto refreshes = [&] {
    game.Run(0.6f);
    return std::exchange(count, 0);
  };

  // Three causes before the next tick make one request.
  placed->Execute();
  removed->Execute();
  accomplished->Execute(1);
  EXPECT_EQ(refreshes(), 1);
  changed->Execute(data::RewardType::ActionPoints, 1, 2);
  EXPECT_EQ(refreshes(), 0);
  changed->Execute(data::RewardType::Birds, 1, 2);
  EXPECT_EQ(refreshes(), 1);

  using enum RouteStateEvent::EventType;
  // The first state holds a shop screen and still counts, because of HudMain. Missions counts when
  // it starts but not when it is completed.
  std::pair<RouteStateEvent, int> routes[] = {
      {{Started, {"HudMain", "ShopDashboard"}}, 1}, {{Started, {"Missions"}}, 1},   {{Completed, {"Missions"}}, 0},
      {{Started, {"ShopCategories"}}, 0},           {{Started, {"MapEditing"}}, 0},
  };
  for (auto& [event, expected] : routes) {
    routed->Execute(event);
    EXPECT_EQ(refreshes(), expected) << event.Widgets[0];
  }
}

TEST(ShopPurchaseState, TheShopReopensWhereThePurchaseBeganUntilItIsReset) {
  TestGame game;
  auto purchased = New<Command<ShopItemPurchaseEvent>>();
  auto reset = New<Command<>>();
  auto saved = AddTo(game, New<ShopPurchaseStateSaveLogic>({purchased, reset}));
  auto state = [&] { return std::pair(saved->CategoryToOpenAfterPurchase(), saved->KeepDashboardScrollPosition()); };

  purchased->Execute({{}, ShopCategory::Profit, ShopNavigationSource::ShopCategory});
  EXPECT_EQ(state(), std::pair(ShopCategory::Profit, false));
  // The category is given here too, but a purchase from the dashboard drops it and keeps the
  // scroll position.
  purchased->Execute({{}, ShopCategory::Profit, ShopNavigationSource::ShopDashboard});
  EXPECT_EQ(state(), std::pair(ShopCategory::None, true));
  reset->Execute();
  EXPECT_EQ(state(), std::pair(ShopCategory::None, false));
}

}  // namespace town::shop
