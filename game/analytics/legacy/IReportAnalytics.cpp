/*
 * Lets events be reported by enum member, passing the member's name to the overload that takes
 * text.
 */
#include "game/analytics/legacy/IReportAnalytics.h"

#include "game/analytics/legacy/AnalyticsEvents.h"

namespace analytics {

void IReportAnalytics::ReportEvent(AnalyticsEvents eventName, std::string_view json, bool forceSend) {
  ReportEvent(NameOf(eventName), json, forceSend);
}

}  // namespace analytics
