#pragma once

#include "engine/tasks/Task.h"
#include "game/config/quality/PerformanceConfig.h"
#include "game/core/entity/BaseDisposable.h"

namespace analytics {
class IReportAnalytics;
}

namespace config {

// Picks the quality level by the machine's memory, then counts frames for a while and corrects the level by one step at
// most. The correction is remembered for the next time.
class PerformanceQualityEntity final : public BaseDisposable {
 public:
  static constexpr std::string_view QualityLevelModifierKey = "QualityLevelModifier";

  struct Ctx {
    Ref<PerformanceConfig> Config;
    Ref<analytics::IReportAnalytics> Analytics;
  };

  explicit PerformanceQualityEntity(Ctx ctx);

 private:
  struct Measurement {
    float Seconds = 0;
    float AvgFPS = 0;
  };

  Task<> InitByConfig();
  std::optional<DeviceTier> DetermineTierByMem() const;
  // Nothing when it was disposed meanwhile: the frames would be those of another scene.
  Task<std::optional<Measurement>> PerformanceMetering();
  void Conclude(const DeviceTier& tier, int startModifier, Measurement measured) const;

  Ctx _ctx;
};

}  // namespace config
