/*
 * Turns each typed event into a report text for the native bridge. GetTallyx sets a flag on the
 * tracker that the catalogue shares; the event called next ends in TrackEvent, which reads and
 * clears it. A request to force an event must therefore be followed directly by that event.
 */
#include "game/analytics/older/TallyxAnalyticsEntity.h"

#include "game/analytics/named/AnalyticsOptions.h"
#include "game/analytics/named/Extensions.h"
#include "game/analytics/typed/TallyxAnalytics.h"
#include "game/host/older/INativeBridge.h"

namespace analytics::older {

class NativeAnalyticsTracker final : public Object, public ITracker {
 public:
  explicit NativeAnalyticsTracker(Ref<host::INativeBridge> nativeBridge) : _nativeBridge(std::move(nativeBridge)) {}

  void TrackEvent(std::string_view eventName, Json parameters) override {
    // The parameters become text first and travel as a string inside the outer report, so they
    // have to be parsed on their own.
    std::string report = ToReportText({{"type", "METROVO"},
                                       {"method", "ReportEvent"},
                                       {"message", eventName},
                                       {"json", ToReportText(parameters)},
                                       {"force_send", std::exchange(SendForced, false)}});
    _nativeBridge->SendToNative(report);
    if (_analyticsOptions->IsLogVisible()) Log::Info("[Tallyx Analytics] {}", report);
  }

  bool SendForced = false;

 private:
  Ref<host::INativeBridge> _nativeBridge;
  Ref<AnalyticsOptions> _analyticsOptions = New<AnalyticsOptions>();
};

TallyxAnalyticsEntity::TallyxAnalyticsEntity(Ref<host::INativeBridge> nativeBridge)
    : _tracker(New<NativeAnalyticsTracker>(std::move(nativeBridge))), _tallyx(New<TallyxAnalytics>(_tracker)) {}

Ref<TallyxAnalytics> TallyxAnalyticsEntity::GetTallyx(bool forceNextEvent) {
  // Assigned on each call, so a plain GetTallyx() also withdraws a request to force that no event
  // has used yet.
  _tracker->SendForced = forceNextEvent;
  return _tallyx;
}

}  // namespace analytics::older
