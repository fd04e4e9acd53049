#pragma once

#include "game/analytics/typed/ITallyxAnalytics.h"
#include "game/core/entity/BaseDisposable.h"

namespace host {
class INativeBridge;
}

namespace analytics::older {

class NativeAnalyticsTracker;

// Owns the catalogue of typed events for the older town, whose host gets them as reports of its own kind.
class TallyxAnalyticsEntity final : public BaseDisposable, public ITallyxAnalytics {
 public:
  explicit TallyxAnalyticsEntity(Ref<host::INativeBridge> nativeBridge);

  // What is asked for here about the next event holds for that one alone.
  Ref<TallyxAnalytics> GetTallyx(bool forceNextEvent = false) override;

 private:
  Ref<NativeAnalyticsTracker> _tracker;
  Ref<TallyxAnalytics> _tallyx;
};

}  // namespace analytics::older
