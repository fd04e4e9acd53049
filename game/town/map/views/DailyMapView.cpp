/*
 * Registers `DailyMapView` as a scene component, without fields of its own.
 */
#include "game/town/map/views/DailyMapView.h"

#include "engine/scene/Register.h"

namespace town::map {

COMPONENT(DailyMapView)

}  // namespace town::map
