/*
 * Reports how long a step of loading took. The work is done as the step is destroyed: it measures
 * the time since its construction and passes it to SendLoadingStep, which writes it out with
 * ElapsedText.
 */
#include "game/analytics/loading/LoadingStepAnalytics.h"

#include "engine/base/Log.h"
#include "engine/data/Records.h"
#include "engine/frame/Clock.h"
#include "game/analytics/named/Extensions.h"

namespace analytics {

std::string ElapsedText(std::chrono::nanoseconds elapsed) {
  // Splits off whole days first: 26 hours and 1.5 seconds become 1 day and 02:00:01.5, written
  // "1.02:00:01.5000000".
  auto days = std::chrono::floor<std::chrono::days>(elapsed);
  std::chrono::hh_mm_ss time(elapsed - days);
  // Nanoseconds become units of 100, which fill seven digits: 300 ns give ".0000003", and less
  // than 100 ns gives no fraction.
  auto tenMillionths = time.subseconds().count() / 100;
  return fmt::format("{}{:02}:{:02}:{:02}{}", days.count() > 0 ? fmt::format("{}.", days.count()) : "",
                     time.hours().count(), time.minutes().count(), time.seconds().count(),
                     tenMillionths > 0 ? fmt::format(".{:07}", tenMillionths) : "");
}

LoadingStepAnalytics::~LoadingStepAnalytics() {
  // A step that is dropped with the game isn't done, and there is no host left to tell.
  if (!Runtime::IsRunning() || Runtime::Current().IsEnding()) return;
  // An exception that left a destructor would end the program, so a failed report is logged
  // instead.
  LogFailures([this] {
    auto elapsed = std::chrono::steady_clock::now() - _start;
    SendLoadingStep(*_analytics, "LoadingDone", _stepName, float(The<Clock>().RealTime()), elapsed, _subSteps);
  });
}

void SendLoadingStep(IReportAnalytics& analytics, std::string_view loadingEvent, std::string_view loadingStep,
                     float timeSinceStartup, std::chrono::nanoseconds elapsed, std::span<const std::string> subSteps) {
  Json members{{"loadingStepName", loadingStep},
               {"clientTimeSinceStartup", ToJson(timeSinceStartup)},
               {"elapsedTime", ElapsedText(elapsed)}};
  if (!subSteps.empty()) members["subSteps"] = fmt::format("{}", fmt::join(subSteps, ", "));
  Send(analytics, loadingEvent, members);
}

}  // namespace analytics
