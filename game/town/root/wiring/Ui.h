#pragma once

#include "game/town/root/wiring/Topic.h"

namespace town::wiring {

// What is on the screen, and whose turn it is.
struct SharedUi : Topic {
  Ref<Command<>> HideUi = Share();
  Ref<Command<>> OpenHud = Share();
  Ref<Command<bool>> EnableClickCatcher = Share();
  // Whether the HUD is there and at rest.
  Ref<Property<bool>> IsMainHudActive = Share();
  // The name of the last screen that has finished opening.
  Ref<Property<std::string>> LastScreen = Share();
};

void ReportLeaving(Town& town);

}  // namespace town::wiring
