/*
 * Sets a quality level from the machine's memory and the remembered modifier, then measures the
 * rate of frames and reports it. The work is one task, started by the constructor, which sets the
 * level before its first wait and so before the constructor returns. If the config allows, the
 * measurement yields a new modifier, which is applied and stored. That modifier counts from the
 * tier's own level and replaces the former one, so corrections don't add up from run to run.
 */
#include "game/config/quality/PerformanceQualityEntity.h"

#include "engine/base/Log.h"
#include "engine/data/Records.h"
#include "engine/device/Machine.h"
#include "engine/draw/Quality.h"
#include "engine/files/Preferences.h"
#include "engine/streams/Timers.h"
#include "engine/tasks/AwaitStream.h"
#include "game/analytics/named/Extensions.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/core/debug/DebugPanelWrapper.h"
#include "game/core/invoke/TryInvoke.h"

namespace config {

namespace {

template <class... Args>
void LogQuality(LogLevel level, fmt::format_string<Args...> format, Args&&... args) {
  Log::Write(level, "[PerformanceQualityManager] " + fmt::format(format, std::forward<Args>(args)...));
}

// The upper threshold is inclusive, the lower one is not: with 50 and 30, a rate of 50 gives 1, 30
// gives 0 and 29.9 gives -1. The upper one is asked first and wins if the two overlap.
int GetQualityLevelModifier(const DeviceTier& tier, float avgFPS) {
  if (avgFPS >= float(tier.ThreshFPSToTierUp)) return 1;
  return avgFPS < float(tier.ThreshFPSToTierDown) ? -1 : 0;
}

}  // namespace

PerformanceQualityEntity::PerformanceQualityEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  AddDebugOptions();
  InitByConfig();
}

void PerformanceQualityEntity::AddDebugOptions() {
  constexpr std::string_view Category = "Set Graphics Quality";
  auto debug = AddTo(this, New<DebugPanelWrapper>());
  // Run for its log lines alone; the tier that it returns is dropped.
  debug->AddOption("Log Current Tier", [this] { DetermineTierByMem(); }, Category);
  auto& levels = The<Quality>().Levels();
  for (int level = 0; level < std::ssize(levels); ++level) {
    // Captures the index by value, as the loop variable is gone by the time of the click. The
    // level is set directly, past the modifier and LevelChosen.
    debug->AddOption(levels[size_t(level)].Name, [level] { The<Quality>().SetLevel(level); }, Category);
  }
}

analytics::IReportAnalytics& PerformanceQualityEntity::Analytics() const {
  if (_ctx.Analytics) return *_ctx.Analytics;
  return The<analytics::AnalyticsApi>();
}

Task<> PerformanceQualityEntity::InitByConfig() {
  auto tier = DetermineTierByMem();
  // Happens when no tier lies above the memory and none has the current level either, as with an
  // empty list. Nothing is measured then.
  if (!tier) {
    LogQuality(LogLevel::Warning,
               "Failed to determine device tier completely, leaving quality settings intact and aborting");
    analytics::Send(Analytics(), "performance_manager_failure",
                    {{"RAM", The<Machine>().MemoryInMegabytes()}, {"current_quality", The<Quality>().CurrentLevel()}});
    co_return;
  }

  // Left by an earlier run: a tier of level 1 with a stored -1 starts at level 0.
  int startModifier = The<Preferences>().Int(QualityLevelModifierKey);
  LogQuality(LogLevel::Info, "Setting device tier to: {}. Setting quality level to: {} with modifier: {}", tier->Name,
             tier->CorrespondingQualityLevel, startModifier);
  SetQualityLevel(*tier, startModifier);
  if (_ctx.MeasuresOnlyToAdjust && !_ctx.Config->MeterPerformanceAndAdjustQuality) co_return;
  if (auto measured = co_await PerformanceMetering()) Conclude(*tier, startModifier, *measured);
}

std::optional<DeviceTier> PerformanceQualityEntity::DetermineTierByMem() const {
  int memory = The<Machine>().MemoryInMegabytes(), level = The<Quality>().CurrentLevel();
  LogQuality(LogLevel::Info, "Device has {} megabytes of RAM. Current quality Level: {}", memory, level);
  auto& tiers = _ctx.Config->DeviceTiers;
  std::optional<DeviceTier> closest;
  for (auto& tier : tiers) {
    // The limit itself is outside the tier: with limits of 3000, 5000 and 9000, a memory of 5000
    // gets the tier of 9000. Of equal limits the first in the list stays.
    if (tier.MemLessThanMb > memory && (!closest || tier.MemLessThanMb < closest->MemLessThanMb)) closest = tier;
  }
  if (closest) return closest;

  LogQuality(LogLevel::Warning,
             "Failed to determine device tier by RAM amount, trying to get tier by current quality setting!");
  // A machine with more memory than all limits ends up here, and gets the tier whose level is
  // already set.
  auto ofLevel = std::ranges::find(tiers, level, &DeviceTier::CorrespondingQualityLevel);
  if (ofLevel == tiers.end()) return {};
  LogQuality(LogLevel::Info, "Setting device tier by current quality level ({}) to: {}.", level, ofLevel->Name);
  return *ofLevel;
}

// Unlike a delay, the wait for a timer ends with the entity, and doesn't keep it in memory into the next scene.
auto PerformanceQualityEntity::PerformanceMetering() -> Task<std::optional<Measurement>> {
  co_await Timer(_ctx.Config->PerformanceMeterStartDelay);
  if (IsDisposed()) co_return std::nullopt;
  auto& clock = The<Clock>();
  double startTime = clock.Time();
  int startFrame = clock.FrameCount();
  LogQuality(LogLevel::Info, "Start perf meter at {:.2f} secs from startup", startTime);

  co_await Timer(_ctx.Config->PerformanceMeterDuration);
  if (IsDisposed()) co_return std::nullopt;
  // Divides by the time that really passed, since the timer ends on a frame and not exactly on its
  // duration. 320 frames in 20 seconds make 16.
  auto seconds = float(clock.Time() - startTime);
  co_return Measurement{.Seconds = seconds, .AvgFPS = float(clock.FrameCount() - startFrame) / seconds};
}

void PerformanceQualityEntity::Conclude(const DeviceTier& tier, int startModifier, Measurement measured) const {
  int modifier = GetQualityLevelModifier(tier, measured.AvgFPS);
  analytics::Send(Analytics(), "performance_manager",
                  {{"hardware_tier", tier.Name},
                   {"avg_fps", ToJson(measured.AvgFPS)},
                   {"start_quality_level_modifier", startModifier},
                   {"new_quality_level_modifier", modifier}});
  // The report above is sent in either case; only the level and the stored modifier depend on this
  // setting.
  if (!_ctx.Config->MeterPerformanceAndAdjustQuality) return;

  SetQualityLevel(tier, modifier);
  // Logs the level that is set now, which differs from the one asked for when that doesn't exist.
  LogQuality(LogLevel::Info,
             "Finish perf meter for {:.2f} secs. Average FPS and threshs: {} : {:.2f} : {}. Set quality level to {}",
             measured.Seconds, tier.ThreshFPSToTierDown, measured.AvgFPS, tier.ThreshFPSToTierUp,
             The<Quality>().CurrentLevel());
  The<Preferences>().Set(QualityLevelModifierKey, modifier);
}

void PerformanceQualityEntity::SetQualityLevel(const DeviceTier& tier, int modifier) const {
  int level = tier.CorrespondingQualityLevel + modifier;
  // Called before the range is checked, so the listener also gets levels such as -1.
  TryInvoke(_ctx.LevelChosen, level);
  // A level outside the list is not clamped: the current one stays.
  if (level >= 0 && level < std::ssize(The<Quality>().Levels())) The<Quality>().SetLevel(level);
}

}  // namespace config
