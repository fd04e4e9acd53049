/*
 * Listens for metrics on the message broker, keeps the latest text under each key and sends them
 * together as one event. Each metric passes through Keep, which calls Send when the last of the
 * needed keys has come. Later metrics are still stored but no longer sent.
 */
#include "game/analytics/older/TechAnalytic.h"

#include "engine/base/ParseNumber.h"
#include "engine/streams/MessageBroker.h"
#include "game/analytics/older/TechAnalyticMetricData.h"
#include "game/analytics/typed/ITallyxAnalytics.h"
#include "game/analytics/typed/TallyxAnalytics.h"

namespace analytics {

TechAnalytic::TechAnalytic(Ref<ITallyxAnalytics> tallyx) : _tallyx(std::move(tallyx)) {
  AddTo(this, The<MessageBroker>().Receive<TechAnalyticMetricData>().Subscribe(
                  [this](const TechAnalyticMetricData& metric) { Keep(std::string(metric.Key), metric.Val); }));
}

void TechAnalytic::Keep(const std::string& key, std::string value) {
  // True only for a new key; a changed value is kept but can't complete the set.
  bool isNew = _techMetaData.insert_or_assign(key, std::move(value)).second;
  auto isKnown = [this](std::string_view wanted) { return _techMetaData.contains(std::string(wanted)); };
  if (!isNew || _isSent || !isKnown(UserLevelKey) || !isKnown(UserTierKey) || !isKnown(TovnikInitKey)) return;
  // Set before Send, so that a metric arriving while it runs can't start another report.
  _isSent = true;
  Send();
}

void TechAnalytic::Send() {
  auto secondsAt = [this](std::string_view key) {
    auto found = _techMetaData.find(std::string(key));
    return found == _techMetaData.end() ? std::nullopt : ParseNumber<double>(found->second);
  };
  auto shown = secondsAt(TovnikInitKey), begun = secondsAt(TovnikUserLoadStartKey);
  std::optional<std::string> profileLoaded;
  // Needs both moments as numbers: 12.5 and 9 give "3.5". Keep doesn't wait for the start of
  // loading, so it may be missing, and the event then has null here.
  if (shown && begun) profileLoaded = fmt::format("{}", *shown - *begun);

  auto metrics = Json::object();
  for (auto& [key, value] : _techMetaData) {
    // The two moments go out just as their difference; the other values stay text.
    if (key != TovnikInitKey && key != TovnikUserLoadStartKey) metrics[key] = value;
  }
  _tallyx->GetTallyx(true)->TechInfoLoadingMetric(profileLoaded, metrics);
}

}  // namespace analytics
