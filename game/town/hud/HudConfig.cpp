/*
 * Ties the HUD's template references to field names, one string for each member, so that the
 * engine can go through them by name.
 */
#include "game/town/hud/HudConfig.h"

#include "engine/scene/Register.h"

namespace town {

RECORD(HudConfig)

void HudConfig::Fields(engine::Fields& f) {
  f("HudUiTemplate", HudUiTemplate);
  f("CurrenciesUiTemplate", CurrenciesUiTemplate);
  f("EnergyHudWidgetUiTemplate", EnergyHudWidgetUiTemplate);
  f("EnergyButtonWidgetUiTemplate", EnergyButtonWidgetUiTemplate);
  f("UserProfileUiTemplate", UserProfileUiTemplate);
}

}  // namespace town
