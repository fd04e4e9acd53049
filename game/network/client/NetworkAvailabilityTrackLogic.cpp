/*
 * Polls whether the network is reachable and keeps a shared property up to date. A loss is timed
 * from the check that first noticed it, and the property turns false once that is longer ago than
 * the threshold; one reachable check turns it true again and forgets the loss.
 */
#include "game/network/client/NetworkAvailabilityTrackLogic.h"

#include "engine/base/Log.h"
#include "engine/net/Network.h"
#include "engine/streams/Timers.h"

namespace network {

NetworkAvailabilityTrackLogic::NetworkAvailabilityTrackLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  // The property starts as true even when offline, so a loss at startup gets the full threshold as
  // well.
  _ctx.IsNetworkAvailable->Set(true);
  Check();
  // Real time keeps the checks going while the game's time scale is 0.
  AddTo(this, Interval(_ctx.CheckIntervalSec, TimeKind::Real).Subscribe([this] { Check(); }));
}

void NetworkAvailabilityTrackLogic::Check() {
  if (The<Network>().IsReachable()) {
    if (std::exchange(_firstNetworkLostTime, std::nullopt)) Log::Info("NetworkAvailabilityTrackLogic: suspended");
    return _ctx.IsNetworkAvailable->Set(true);
  }
  // The time of the last check is only kept up while offline. With a threshold of 10, a gap of
  // more than 5 seconds between two such checks starts the count afresh.
  double now = The<Clock>().RealTime();
  // Nobody has looked while the game was put away.
  if (now - std::exchange(_lastCheckTime, now) > _ctx.CheckThresholdSec / 2) _firstNetworkLostTime.reset();
  if (!_firstNetworkLostTime) {
    Log::Info("NetworkAvailabilityTrackLogic: start");
    _firstNetworkLostTime = now;
  }
  // Exactly the threshold is not yet too long. The second condition lets a loss be logged and set
  // once, not at each later check.
  if (now - *_firstNetworkLostTime <= _ctx.CheckThresholdSec || !_ctx.IsNetworkAvailable->Value()) return;
  Log::Info("NetworkAvailabilityTrackLogic: triggered");
  _ctx.IsNetworkAvailable->Set(false);
}

}  // namespace network
