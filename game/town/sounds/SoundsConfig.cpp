/*
 * Registers the config and ties its two fields to their data names.
 */
#include "game/town/sounds/SoundsConfig.h"

#include "engine/scene/Register.h"

namespace town {

RECORD(SoundsConfig)

void SoundsConfig::Fields(engine::Fields& f) {
  f("Banks", Banks);
  f("SoundsViewTemplate", SoundsViewTemplate);
}

}  // namespace town
