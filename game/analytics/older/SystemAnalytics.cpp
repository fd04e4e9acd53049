/*
 * Wraps one value per event in a JSON text and passes it to the shared AnalyticsApi; a logout
 * condition goes out by its enumerator's name, such as auth_error.
 */
#include "game/analytics/older/SystemAnalytics.h"

#include "game/analytics/named/Extensions.h"
#include "game/analytics/older/AnalyticsApi.h"

namespace analytics {

void SendLogoutEvent(LogoutCondition condition) {
  The<AnalyticsApi>().ReportEvent(AnalyticsEvents::log_out, ToReportText({{"condition", NameOf(condition)}}), true);
}

void SendOpenScreenAnalyticsEvent(std::string_view screenName) {
  The<AnalyticsApi>().ReportEvent("Warning_OpenScreen", ToText({{"screenName", screenName}}), true);
}

}  // namespace analytics
