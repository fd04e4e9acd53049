/*
 * Names the entries of the record from which the tiers and the settings of the frame meter are
 * filled. Only "TierName" differs from the member that it fills.
 */
#include "game/config/quality/PerformanceConfig.h"

#include "engine/scene/Register.h"

namespace config {

RECORD(PerformanceConfig)

void DeviceTier::Fields(engine::Fields& f) {
  f("TierName", Name);
  f("MemLessThanMb", MemLessThanMb);
  f("ThreshFPSToTierUp", ThreshFPSToTierUp);
  f("ThreshFPSToTierDown", ThreshFPSToTierDown);
  f("CorrespondingQualityLevel", CorrespondingQualityLevel);
}

void PerformanceConfig::Fields(engine::Fields& f) {
  // The tiers needn't be sorted by memory. Where several share a quality level, the fallback by
  // level takes the first.
  f("DeviceTiers", DeviceTiers);
  f("MeterPerformanceAndAdjustQuality", MeterPerformanceAndAdjustQuality);
  f("PerformanceMeterStartDelay", PerformanceMeterStartDelay);
  f("PerformanceMeterDuration", PerformanceMeterDuration);
  f("RunCleanUpOnLowMemory", RunCleanUpOnLowMemory);
  f("MaxConcurrentRequests", MaxConcurrentRequests);
}

}  // namespace config
