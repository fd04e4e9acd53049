/*
 * Reports a loading step when it is made and when it is disposed, and in between if it reaches its
 * threshold or the application ends. All these events go out forced through AnalyticsApi. The
 * disposal and the threshold alert also publish a metric through MessageBroker. Times are real
 * seconds, counted from the making of the step.
 */
#include "game/analytics/older/LoadingAnalytics.h"

#include "engine/data/Records.h"
#include "engine/frame/Clock.h"
#include "engine/host/Application.h"
#include "engine/streams/MessageBroker.h"
#include "engine/streams/Timers.h"
#include "game/analytics/loading/LoadingStepAnalytics.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/analytics/older/TechAnalyticMetricData.h"

namespace analytics {

namespace {

void Send(std::string_view event, const Json& members) {
  The<AnalyticsApi>().ReportEvent(event, ToText(members), true);
}

std::string TextOf(double elapsed) {
  return ElapsedText(std::chrono::duration_cast<std::chrono::nanoseconds>(std::chrono::duration<double>(elapsed)));
}

}  // namespace

LoadingAnalytics::LoadingAnalytics(std::string loadingStepName, float alertingThresholdPerSec)
    : _loadingStepName(std::move(loadingStepName)),
      _alertingThresholdPerSec(alertingThresholdPerSec),
      _startTime(The<Clock>().RealTime()) {
  // The start time is already set by the initialisers, so this report gives an elapsed time of
  // about zero.
  Report("LoadingStart");
  AddTo(this, Timer(_alertingThresholdPerSec, TimeKind::Real).Subscribe([this] { ReportThresholdAlert(); }));
  AddTo(this, The<Application>().Ending().First().Subscribe([this] { Send("LoadingUserExit", DescribeDelay()); }));
}

void LoadingAnalytics::OnDispose() {
  The<MessageBroker>().Publish(TechAnalyticMetricData{_loadingStepName, std::to_string(Elapsed())});
  Report("LoadingDone");
}

void LoadingAnalytics::Report(std::string_view event) {
  Send(event, {{"loadingStepName", _loadingStepName},
               {"clientTimeSinceStartup", The<Clock>().RealTime()},
               {"elapsedTime", TextOf(Elapsed())}});
  // On disposal this sends the alert again even if the timer already did: a step of 2.1 seconds
  // with a threshold of 2 gives two. At the start it can only hold for a threshold of about zero
  // or less.
  if (Elapsed() >= _alertingThresholdPerSec) ReportThresholdAlert();
}

void LoadingAnalytics::ReportThresholdAlert() {
  Send("LoadingThresholdAlert", DescribeDelay());
  The<MessageBroker>().Publish(
      TechAnalyticMetricData{"Threshold error for " + _loadingStepName, std::to_string(Elapsed())});
}

Json LoadingAnalytics::DescribeDelay() const {
  return {{"elapsedTime", TextOf(Elapsed())}, {"threshold", _alertingThresholdPerSec}, {"name", _loadingStepName}};
}

double LoadingAnalytics::Elapsed() const { return The<Clock>().RealTime() - _startTime; }

}  // namespace analytics
