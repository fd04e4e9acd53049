#pragma once

#include "engine/data/Fields.h"

namespace town::map {

// The coarse grid on whose spots districts stand.
struct DistrictGridConfig {
  // The side of a district, and the room between two of them.
  float GridSize = 0;
  float GridGap = 0;

  void Fields(engine::Fields& f) {
    f("GridSize", GridSize);
    f("GridGap", GridGap);
  }

  // The middle of a spot. Their x runs against the world's.
  Vec3 CoordToWorld(IntVec2 spot) const { return Vec3(-spot.x, 0, spot.y) * (GridSize + GridGap); }
};

}  // namespace town::map
