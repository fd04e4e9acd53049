#pragma once

namespace analytics {

// A technical number, such as how long something took, for whoever collects such things.
struct TechAnalyticMetricData {
  std::string Key, Val;
};

}  // namespace analytics
