#pragma once

#include "game/town/ui/UiWidgetIds.h"

namespace town::shop {

// What is on the screen with every page of the shop.
inline WidgetIds GetCommonWidgets() {
  using namespace UiWidgetIds;
  return {Backplate, Background, Resources, BackButton, HudGlintraPlaque};
}

}  // namespace town::shop
