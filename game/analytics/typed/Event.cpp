/*
 * Adds _meta after the event's own parameters, so a parameter under that key would be overwritten,
 * then passes the map on.
 */
#include "game/analytics/typed/Event.h"

namespace analytics {

void Track(ITracker& tracker, std::string_view eventName, Json parameters) {
  constexpr int EventVersion = 1;
  parameters["_meta"] = {{"event", {{"version", EventVersion}}}, {"interfaces", Json::object()}};
  tracker.TrackEvent(eventName, std::move(parameters));
}

}  // namespace analytics
