/*
 * Asks the colliders anew at each call whether the box is touched, and remembers nothing in
 * between.
 */
#include "game/legacy/traffic/obstacles/ObstacleTrackerView.h"

#include "engine/collide/BoxCollider.h"
#include "engine/collide/Colliders.h"

namespace legacy {

COMPONENT(ObstacleTrackerView)

void ObstacleTrackerView::Fields(engine::Fields& f) {
  f("Place", _place);
  f("Mask", _mask);
}

bool ObstacleTrackerView::HasObstacle() const { return The<Colliders>().IsTouched(*_place, _mask); }

}  // namespace legacy
