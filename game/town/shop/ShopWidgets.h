#pragma once

#include "game/town/ui/UiWidgetIds.h"
#include "game/town/ui/routing/RouteState.h"

namespace town::UiWidgetIds {
inline constexpr auto ShopDashboard = "ShopDashboard";
inline constexpr auto ShopCategories = "ShopCategories";
inline constexpr auto ShopCards = "ShopCards";
inline constexpr auto GlintraPointsPayment = "GlintraPointsPayment";
}  // namespace town::UiWidgetIds

namespace town::shop {

// One of these, with what is beside every page of the shop.
inline RouteState StateWith(const char* screen) {
  using namespace UiWidgetIds;
  return {{Backplate, Background, Resources, BackButton, HudGlintraPlaque, screen}};
}

}  // namespace town::shop
