/*
 * Registers the SpotPointView component and names its two fields, Spots and Radius, for the
 * engine.
 */
#include "game/town/population/library/behavior/SpotPointView.h"

#include "engine/scene/Register.h"

namespace town::population::library {

COMPONENT(SpotPointView)

void SpotPointView::Fields(engine::Fields& f) {
  f("Spots", Spots);
  f("Radius", Radius);
}

}  // namespace town::population::library
