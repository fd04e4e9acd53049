#pragma once

#include "game/analytics/typed/ITallyxAnalytics.h"
#include "game/core/entity/BaseDisposable.h"

namespace host {
class INativeClient;
}

namespace analytics {

// Owns the catalogue whose events go to the host. It stays usable after its disposal.
class TallyxAnalyticsEntity final : public BaseDisposable, public ITallyxAnalytics {
 public:
  struct Ctx {
    Ref<host::INativeClient> NativeClient;
  };

  explicit TallyxAnalyticsEntity(Ctx ctx);

  Ref<TallyxAnalytics> GetTallyx(bool forceNextEvent = false) override;

 private:
  Ref<TallyxAnalytics> _tallyx;
};

}  // namespace analytics
