/*
 * Sends a heartbeat whenever the switch turns on, and at each tick of a timer while the switch is
 * on and the view enabled. The timer starts with the object and isn't restarted by the switch.
 */
#include "game/analytics/named/AnalyticsHeartbeatLogic.h"

#include "engine/streams/Timers.h"
#include "game/analytics/named/Extensions.h"
#include "game/analytics/named/LegacyAnalyticsConfig.h"

namespace analytics {

AnalyticsHeartbeatLogic::AnalyticsHeartbeatLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, Interval(_ctx.HeartbeatRate).Subscribe([this] {
    if (_ctx.Heartbeat->Value() && _ctx.View->IsEnabled()) SendHeartBeat();
  }));
  AddTo(this, _ctx.Heartbeat->Subscribe([this](bool isOn) {
    if (isOn) SendHeartBeat();
  }));
}

void AnalyticsHeartbeatLogic::SendHeartBeat() {
  Send(*_ctx.Report, AnalyticsEvents::heartbeat, {{"interval", ToJson(_ctx.HeartbeatRate)}});
}

}  // namespace analytics
