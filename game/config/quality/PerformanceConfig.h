#pragma once

#include "engine/data/Fields.h"

namespace config {

// A class of machines, told by their memory, and the quality level that suits them.
struct DeviceTier {
  std::string Name;
  int MemLessThanMb = 0;
  // From this rate of frames on the level goes one up, and below that one down.
  int ThreshFPSToTierUp = 0;
  int ThreshFPSToTierDown = 0;
  int CorrespondingQualityLevel = 0;

  void Fields(engine::Fields& f);
};

struct PerformanceConfig final : Object {
  std::vector<DeviceTier> DeviceTiers;
  // Without it the rate of frames is only reported.
  bool MeterPerformanceAndAdjustQuality = false;
  float PerformanceMeterStartDelay = 5;
  float PerformanceMeterDuration = 20;
  // These two are for the first generation.
  bool RunCleanUpOnLowMemory = true;
  int MaxConcurrentRequests = 0;

  void Fields(engine::Fields& f);
};

}  // namespace config
