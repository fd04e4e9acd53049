/*
 * Loads only the spline; the links to neighbours aren't stored fields.
 */
#include "game/legacy/traffic/roads/CurvePath.h"

namespace legacy {

COMPONENT(CurvePath)

void CurvePath::Fields(engine::Fields& f) { f("Spline", _spline); }

}  // namespace legacy
