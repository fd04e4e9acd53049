#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"

namespace analytics {

class AnalyticsView;
class IReportAnalytics;

// Tells that the game is still being played: when it is switched on, and from then on at an even pace.
class AnalyticsHeartbeatLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<IReportAnalytics> Report;
    Ref<AnalyticsView> View;
    float HeartbeatRate = 0;
    Ref<ReadOnlyProperty<bool>> Heartbeat;
  };

  explicit AnalyticsHeartbeatLogic(Ctx ctx);

  void SendHeartBeat();

 private:
  Ctx _ctx;
};

}  // namespace analytics
