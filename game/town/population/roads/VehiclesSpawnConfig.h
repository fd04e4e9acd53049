#pragma once

#include "engine/data/Fields.h"

namespace town::population {

// How lanes are joined, and how many vehicles are put on them.
struct VehiclesSpawnConfig {
  int InitialDesiredCount = 0;
  // Those that wait come back one at a time, every so many seconds, while fewer than this drive.
  int RecycleDesiredCount = 0;
  float RecycleInterval = 1;
  float GeneratedPointsSpacing = 8;
  // Two ends are joined when they lie in one square of this size, and no further apart than that.
  float RoadConnectSpatialSize = 1;
  float RoadConnectSearchDist = 0.5f;

  void Fields(engine::Fields& f) {
    f("InitialDesiredCount", InitialDesiredCount);
    f("RecycleDesiredCount", RecycleDesiredCount);
    f("RecycleInterval", RecycleInterval);
    f("GeneratedPointsSpacing", GeneratedPointsSpacing);
    f("RoadConnectSpatialSize", RoadConnectSpatialSize);
    f("RoadConnectSearchDist", RoadConnectSearchDist);
  }
};

}  // namespace town::population
