#include "game/analytics/older/AnalyticsApi.h"

#include "game/host/older/NativeBridge.h"

namespace analytics {

void AnalyticsApi::Report(EventMethod method, std::string_view message, std::string_view json, bool forceSend) {
  The<host::NativeBridge>().SendToNative(
      "METROVO", {{"method", NameOf(method)}, {"message", message}, {"json", json}, {"force_send", forceSend}});
}

}  // namespace analytics
