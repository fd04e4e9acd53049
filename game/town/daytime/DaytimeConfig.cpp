/*
 * Ties the settings of the day to their names in the data, from which the entity takes its pace
 * and the view its colours.
 */
#include "game/town/daytime/DaytimeConfig.h"

#include "engine/scene/Register.h"
#include "game/town/daytime/DaytimeView.h"

namespace town {

RECORD(DaytimeConfig)

void DaytimeConfig::Fields(engine::Fields& f) {
  f("DaytimeTemplate", DaytimeTemplate);
  f("Background", Background);
  f("Gradient", Gradient);
  f("InitialDaytime", InitialDaytime);
  f("UpdateFrequency", UpdateFrequency);
  f("Duration", Duration);
}

}  // namespace town
