#pragma once

#include "engine/base/Runtime.h"
#include "game/analytics/named/AnalyticsOptions.h"
#include "game/analytics/named/IReportAnalytics.h"

namespace analytics {

// Where the arcade games and the older town report: `SendHudWidgetEvent(The<AnalyticsApi>(), ...)`. It all leaves by
// the older bridge, or not at all.
class AnalyticsApi final : public Module, public IReportAnalytics {
 private:
  void Report(EventMethod method, std::string_view message, std::string_view json, bool forceSend) override;

  Ref<AnalyticsOptions> _options = New<AnalyticsOptions>();
};

}  // namespace analytics
