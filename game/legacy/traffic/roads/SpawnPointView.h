#pragma once

#include "engine/scene/Component.h"

namespace legacy {

class CurvePath;
class ObstacleTrackerView;

// A place on the roads.
struct SpawnPointInfo {
  Ref<CurvePath> Path;
  float Distance = 0;
};

// Where vehicles come onto the roads, unless something stands in their way.
class SpawnPointView final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  bool HasObstacle() const;
  SpawnPointInfo GetSpawnPointInfo() const { return {_path, _pathDistance}; }

 private:
  Ref<CurvePath> _path;
  float _pathDistance = 0;
  Ref<ObstacleTrackerView> _obstacleTracker;
};

}  // namespace legacy
