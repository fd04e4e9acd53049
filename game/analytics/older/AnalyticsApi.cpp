/*
 * Logs a report when the options make the log visible, then sends it over the native bridge as one
 * JSON message.
 */
#include "game/analytics/older/AnalyticsApi.h"

#include "engine/base/Log.h"
#include "engine/data/Json.h"
#include "game/host/older/NativeBridge.h"

namespace analytics {

void AnalyticsApi::Report(EventMethod method, std::string_view message, std::string_view json, bool forceSend) {
  if (_options->IsLogVisible()) {
    Log::Info("Analytics event : {}", message);
    Log::Info("Analytics event message: {}", json);
  }
  // `json` goes in as a string, so its quotes are escaped and the receiver has to parse it
  // separately.
  The<host::NativeBridgeInstance>().SendToNative(ToText({{"type", "METROVO"},
                                                         {"method", NameOf(method)},
                                                         {"message", message},
                                                         {"json", json},
                                                         {"force_send", forceSend}}));
}

}  // namespace analytics
