#pragma once

#include "game/town/ui/UiWidgetIds.h"

namespace town::UiWidgetIds {
inline constexpr auto ShopDashboard = "ShopDashboard";
inline constexpr auto ShopCategories = "ShopCategories";
inline constexpr auto ShopCards = "ShopCards";
inline constexpr auto GlintraPointsPayment = "GlintraPointsPayment";
}  // namespace town::UiWidgetIds

namespace town::shop {

// What is on the screen with every page of the shop.
inline WidgetIds GetCommonWidgets() {
  using namespace UiWidgetIds;
  return {Backplate, Background, Resources, BackButton, HudGlintraPlaque};
}

}  // namespace town::shop
