#pragma once

#include "engine/tasks/Task.h"
#include "game/analytics/named/IReportAnalytics.h"

namespace analytics {

// Times a step of loading until the end of its scope, and reports it then, however the step has ended.
class LoadingStepAnalytics {
 public:
  LoadingStepAnalytics(std::string stepName, Ref<IReportAnalytics> analytics, std::vector<std::string> subSteps = {})
      : _stepName(std::move(stepName)), _analytics(std::move(analytics)), _subSteps(std::move(subSteps)) {}
  LoadingStepAnalytics(const LoadingStepAnalytics&) = delete;
  LoadingStepAnalytics& operator=(const LoadingStepAnalytics&) = delete;
  ~LoadingStepAnalytics();

 private:
  std::string _stepName;
  Ref<IReportAnalytics> _analytics;
  std::vector<std::string> _subSteps;
  std::chrono::steady_clock::time_point _start = std::chrono::steady_clock::now();
};

// Times what is left of a task as a step of loading, and ends as the task does.
template <class T>
Task<T> AsLoadingAnalyticsStep(Task<T> task, std::string stepName, Ref<IReportAnalytics> analytics,
                               std::vector<std::string> subSteps = {}) {
  LoadingStepAnalytics step(std::move(stepName), std::move(analytics), std::move(subSteps));
  co_return co_await task;
}

// "1.02:03:04.5000000"; the days and the fraction only where there are any.
std::string ElapsedText(std::chrono::nanoseconds elapsed);

void SendLoadingStep(IReportAnalytics& analytics, std::string_view loadingEvent, std::string_view loadingStep,
                     float timeSinceStartup, std::chrono::nanoseconds elapsed, std::span<const std::string> subSteps);

}  // namespace analytics
