/*
 * Ties a place on a path to the tracker that watches it, and leaves the question whether it is
 * taken to that tracker.
 */
#include "game/legacy/traffic/roads/SpawnPointView.h"

#include "game/legacy/traffic/obstacles/ObstacleTrackerView.h"
#include "game/legacy/traffic/roads/CurvePath.h"

namespace legacy {

COMPONENT(SpawnPointView)

void SpawnPointView::Fields(engine::Fields& f) {
  f("Path", _path);
  f("PathDistance", _pathDistance);
  f("ObstacleTracker", _obstacleTracker);
}

bool SpawnPointView::HasObstacle() const { return _obstacleTracker->HasObstacle(); }

}  // namespace legacy
