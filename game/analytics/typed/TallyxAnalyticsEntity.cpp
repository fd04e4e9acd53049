/*
 * Sends each typed event to the host as one request. The entity builds the tracker and the
 * catalogue once and gives out that same catalogue on each call.
 */
#include "game/analytics/typed/TallyxAnalyticsEntity.h"

#include "game/analytics/typed/TallyxAnalytics.h"
#include "game/host/requests/Requests.h"

namespace analytics {

namespace {

// Nobody waits for the host's answer: an event that doesn't arrive is lost.
class TallyxAnalyticsTracker final : public Object, public ITracker {
 public:
  // The request is made once from the client's output and serves for each event.
  explicit TallyxAnalyticsTracker(const host::INativeClient& client) : _request(client.Output()) {}

  void TrackEvent(std::string_view eventName, Json parameters) override {
    _request.Send({.EventName = std::string(eventName), .EventValue = std::move(parameters)});
  }

 private:
  host::TallyxAnalyticsRequest _request;
};

}  // namespace

TallyxAnalyticsEntity::TallyxAnalyticsEntity(Ctx ctx)
    : _tallyx(New<TallyxAnalytics>(New<TallyxAnalyticsTracker>(*ctx.NativeClient))) {}

// The flag is ignored: asking to force the next event changes nothing here.
Ref<TallyxAnalytics> TallyxAnalyticsEntity::GetTallyx(bool) { return _tallyx; }

}  // namespace analytics
