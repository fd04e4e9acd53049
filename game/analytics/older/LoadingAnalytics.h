#pragma once

#include "engine/data/Json.h"
#include "game/core/entity/BaseDisposable.h"

namespace analytics {

// Times a step of loading from its making to its disposal, and reports both. One that takes too long, or that the
// player didn't wait for, is reported as such.
class LoadingAnalytics final : public BaseDisposable {
 public:
  LoadingAnalytics(std::string loadingStepName, float alertingThresholdPerSec);

 private:
  void OnDispose() override;
  void Report(std::string_view event);
  void ReportThresholdAlert();
  Json DescribeDelay() const;
  double Elapsed() const;

  const std::string _loadingStepName;
  const float _alertingThresholdPerSec;
  const double _startTime;
};

}  // namespace analytics
