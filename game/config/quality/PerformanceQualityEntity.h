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
    // The older town has none, and reports its own way.
    Ref<analytics::IReportAnalytics> Analytics;
    // Counts frames only where the level may be corrected for them.
    bool MeasuresOnlyToAdjust = false;
    // Hears of every level that is chosen, also of one that there isn't.
    std::function<void(int level)> LevelChosen;
  };

  explicit PerformanceQualityEntity(Ctx ctx);

 private:
  struct Measurement {
    float Seconds = 0;
    float AvgFPS = 0;
  };

  analytics::IReportAnalytics& Analytics() const;
  void AddDebugOptions();
  Task<> InitByConfig();
  std::optional<DeviceTier> DetermineTierByMem() const;
  // Nothing when it was disposed meanwhile: the frames would be those of another scene.
  Task<std::optional<Measurement>> PerformanceMetering();
  void Conclude(const DeviceTier& tier, int startModifier, Measurement measured) const;
  void SetQualityLevel(const DeviceTier& tier, int modifier) const;

  Ctx _ctx;
};

}  // namespace config
