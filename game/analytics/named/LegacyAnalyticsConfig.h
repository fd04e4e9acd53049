#pragma once

#include "engine/scene/Component.h"

namespace analytics {

// Lasts through all scenes. While it is disabled, the heartbeat pauses.
class AnalyticsView final : public Component {};

struct LegacyAnalyticsConfig final : Object {
  Ref<AnalyticsView> AnalyticsViewTemplate;
  // Seconds from one heartbeat to the next.
  float HeartbeatRate = 60;

  void Fields(engine::Fields& f);
};

}  // namespace analytics
