#pragma once

#include "engine/data/Fields.h"

namespace town {

class CurrenciesWidgetUiView;
class EnergyWidgetUiView;
class HudUiView;
class UserProfileUiView;

// The templates of what lies over the town, and of the sheet about the player that it leads to.
struct HudConfig final : Object {
  Ref<HudUiView> HudUiTemplate;
  Ref<CurrenciesWidgetUiView> CurrenciesUiTemplate;
  // The energy above the screen of the minigames, and the one at their button.
  Ref<EnergyWidgetUiView> EnergyHudWidgetUiTemplate;
  Ref<EnergyWidgetUiView> EnergyButtonWidgetUiTemplate;
  Ref<UserProfileUiView> UserProfileUiTemplate;

  void Fields(engine::Fields& f);
};

}  // namespace town
