#pragma once

#include "game/analytics/named/Extensions.h"
#include "game/core/entity/Topic.h"

namespace town::wiring {

class Town;

// The ways out of the town and back into it.
struct SharedOutside : Topic {
  // A web page over the town.
  Ref<Command<analytics::WebviewNavigationSource, std::string>> OpenWebView = Share();
  Ref<Command<>> OpenHudOnCloseWebView = Share();
  Ref<Property<bool>> IsNativeOverlayActive = Share();

  // Scenes in place of the town.
  Ref<Command<std::string>> OpenWebScreen = Share();
  Ref<Command<>> StartLegacyTovnik = Share();

  // From when the player leaves until the town is up to date again.
  Ref<Property<bool>> IsApplicationUnfocused = Share();
};

void AddWebScreenStart(Town& town);
void AddAppFocus(Town& town);
void AddWebView(Town& town);
void AddDeepLinks(Town& town);
void AddLegacyTownStart(Town& town);

}  // namespace town::wiring
