/*
 * Passes each report on as one host request, and logs its message and text first if the options
 * make the log visible.
 */
#include "game/analytics/named/AnalyticsReportLogic.h"

#include "engine/base/Log.h"
#include "game/analytics/named/AnalyticsOptions.h"

namespace analytics {

void AnalyticsReportLogic::Report(EventMethod method, std::string_view message, std::string_view json, bool forceSend) {
  if (_ctx.Options->IsLogVisible()) {
    Log::Info("Analytics event : {}", message);
    Log::Info("Analytics event message: {}", json);
  }
  // The request gets strings of its own, so these views aren't needed after the call.
  _request.Send({.Method = std::string(NameOf(method)),
                 .Message = std::string(message),
                 .Json = std::string(json),
                 .ForceSend = forceSend});
}

}  // namespace analytics
