/*
 * Registers the view and the config with the engine and names the fields the config is read from.
 */
#include "game/analytics/named/LegacyAnalyticsConfig.h"

#include "engine/scene/Register.h"

namespace analytics {

COMPONENT(AnalyticsView)
RECORD(LegacyAnalyticsConfig)

void LegacyAnalyticsConfig::Fields(engine::Fields& f) {
  f("AnalyticsViewTemplate", AnalyticsViewTemplate);
  f("HeartbeatRate", HeartbeatRate);
}

}  // namespace analytics
