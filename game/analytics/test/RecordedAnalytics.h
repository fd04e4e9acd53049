#pragma once

#include "engine/data/Json.h"
#include "game/analytics/named/IReportAnalytics.h"
#include "game/analytics/typed/ITallyxAnalytics.h"
#include "game/analytics/typed/TallyxAnalytics.h"

namespace analytics {

// Both channels of analytics for a test: keeps what is reported.
class RecordedAnalytics final : public Object, public IReportAnalytics, public ITallyxAnalytics {
 public:
  Ref<TallyxAnalytics> GetTallyx(bool = false) override { return _tallyx; }

  // The names of all events so far.
  const std::vector<std::string>& Names() const { return _diary->Names; }
  // The members of the latest as compact JSON; of an error, its text.
  const std::string& Last() const { return _diary->Last; }

 private:
  struct Diary final : Object, ITracker {
    std::vector<std::string> Names;
    std::string Last;

    void TrackEvent(std::string_view eventName, Json parameters) override {
      Names.emplace_back(eventName);
      Last = ToText(parameters);
    }
  };

  void Report(EventMethod method, std::string_view message, std::string_view json, bool) override {
    _diary->Names.emplace_back(message);
    _diary->Last = json.empty() || method == EventMethod::ReportError ? std::string(json) : ToText(ParseJson(json));
  }

  Ref<Diary> _diary = New<Diary>();
  Ref<TallyxAnalytics> _tallyx = New<TallyxAnalytics>(_diary);
};

}  // namespace analytics
