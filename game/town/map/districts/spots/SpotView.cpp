/*
 * Registers the spot marker as a component; its behaviour is in the header.
 */
#include "game/town/map/districts/spots/SpotView.h"

#include "engine/scene/Register.h"

namespace town::map {

COMPONENT(SpotView)

}  // namespace town::map
