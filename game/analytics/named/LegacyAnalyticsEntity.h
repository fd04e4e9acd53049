#pragma once

#include "engine/streams/Property.h"
#include "game/analytics/named/IReportAnalytics.h"
#include "game/core/entity/BaseDisposable.h"

namespace host {
class INativeClient;
}

namespace analytics {

struct LegacyAnalyticsConfig;

// The older channel of analytics: takes named events, logged exceptions and a heartbeat to the host.
class LegacyAnalyticsEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<LegacyAnalyticsConfig> Config;
    Ref<host::INativeClient> NativeClient;
    Ref<ReadOnlyProperty<bool>> Heartbeat;
  };

  explicit LegacyAnalyticsEntity(Ctx ctx);

  const Ref<IReportAnalytics>& Report() const { return _report; }

 private:
  Ref<IReportAnalytics> _report;
};

}  // namespace analytics
