/*
 * Registers the gate component and binds its `Opened` and `Type` fields by name.
 */
#include "game/town/population/library/units/GateView.h"

#include "engine/scene/Register.h"

namespace town::population::library {

COMPONENT(GateView)

void GateView::Fields(engine::Fields& f) {
  f("Opened", Opened);
  f("Type", Type);
}

}  // namespace town::population::library
