/*
 * Turns an event into its name here, as the header only forward-declares AnalyticsEvents.
 */
#include "game/analytics/named/IReportAnalytics.h"

#include "game/analytics/named/AnalyticsEvents.h"

namespace analytics {

void IReportAnalytics::ReportEvent(AnalyticsEvents eventName, std::string_view json, bool forceSend) {
  ReportEvent(NameOf(eventName), json, forceSend);
}

}  // namespace analytics
