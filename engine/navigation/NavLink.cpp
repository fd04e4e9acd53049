/*
 * Lists a link's two ends as named data fields and registers the component.
 */
#include "engine/navigation/NavLink.h"

#include "engine/scene/Register.h"

namespace engine {

COMPONENT(NavLink)

void NavLink::Fields(engine::Fields& f) {
  f("Start", Start);
  f("End", End);
}

}  // namespace engine
