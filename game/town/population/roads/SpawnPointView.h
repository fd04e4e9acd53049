#pragma once

#include "game/town/population/roads/SplinePathView.h"

namespace town::population {

// A place on a lane.
struct SpawnPointConfig {
  Ref<ISplinePath> Path;
  // From the lane's start.
  float PathPosition = 0;
};

// Where vehicles that have left the town come back into it.
class SpawnPointView final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  SpawnPointConfig Get() const { return {_path, _pathPosition}; }

 private:
  Ref<SplinePathView> _path;
  float _pathPosition = 0;
};

}  // namespace town::population
