/*
 * Registers a gate's open flag and type as fields of the component.
 */
#include "game/legacy/characters/units/GateView.h"

#include "engine/scene/Register.h"

namespace legacy {

COMPONENT(GateView)

void GateView::Fields(engine::Fields& f) {
  f("Opened", Opened);
  f("Type", Type);
}

}  // namespace legacy
