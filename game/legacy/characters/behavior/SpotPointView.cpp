/*
 * Registers the spot point component and names its two fields.
 */
#include "game/legacy/characters/behavior/SpotPointView.h"

#include "engine/scene/Register.h"

namespace legacy {

COMPONENT(SpotPointView)

void SpotPointView::Fields(engine::Fields& f) {
  f("Spots", Spots);
  f("Radius", Radius);
}

}  // namespace legacy
