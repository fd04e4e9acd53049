/*
 * Registers the view and ties its water switch to the field "WaterSwitch", which `SetWaterEnabled`
 * needs to be set.
 */
#include "game/town/map/views/EnvironmentView.h"

#include "engine/scene/Register.h"

namespace town::map {

COMPONENT(EnvironmentView)

void EnvironmentView::Fields(engine::Fields& f) { f("WaterSwitch", _waterSwitch); }

}  // namespace town::map
