#pragma once

namespace analytics {

// How long something took, for whoever collects such things.
struct TechAnalyticMetricData {
  std::string Key, Val;
};

}  // namespace analytics
