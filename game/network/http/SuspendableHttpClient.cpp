/*
 * Races each call against a task that ends when the network goes. Changes of the network swap that
 * task, and both they and failed calls report a loss through one flag, which lets the first
 * through and holds back the rest until the network returns.
 */
#include "game/network/http/SuspendableHttpClient.h"

#include "engine/tasks/Combine.h"
#include "engine/tasks/IgnoreFailure.h"
#include "game/core/invoke/TryInvoke.h"

namespace network {

SuspendableHttpClient::SuspendableHttpClient(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.IsNetworkAvailable->Subscribe([this](bool isAvailable) { IsNetworkAvailableChanged(isAvailable); }));
}

ResponseTask SuspendableHttpClient::SendAsync(HttpCall call) {
  try {
    auto request = _ctx.BaseClient->SendAsync(call);
    co_await WhenAny(request, _suspendTask);
    // The watch also ends with this layer. If the network is there, the call then takes its course.
    if (request.IsDone() || _ctx.IsNetworkAvailable->Value()) co_return co_await request;

    // Nobody awaits the request from here on, so a failure that it meets later has to be taken
    // care of now.
    IgnoreFailure(request);
    Log::Warning("SuspendableHttpClient: network unavailable due {}", call.Name());
    NetworkLostSynced();
  } catch (const TimeoutFailure&) {
    OnCallLost(call);
  } catch (const TransportFailure&) {
    OnCallLost(call);
  }
  co_return std::nullopt;
}

// To be called from a `catch` block only, as it describes the exception being handled.
void SuspendableHttpClient::OnCallLost(const HttpCall& call) {
  Log::Warning("SuspendableHttpClient: network lost due {}", call.Name());
  Log::Warning("{}", Describe(std::current_exception()));
  if (!call.IsQuiet) NetworkLostSynced();
}

void SuspendableHttpClient::IsNetworkAvailableChanged(bool isAvailable) {
  if (isAvailable) {
    _suspendTask = WaitForNetworkUnavailable();
    // The next loss belongs to a new outage and is reported again.
    _isOnNetworkLostInvoked = false;
  } else {
    _suspendTask = Task<>::Done();
    Log::Warning("SuspendableHttpClient: network unavailable detected");
    NetworkLostSynced();
  }
}

// A call that began before the outage still waits for this task and not for the finished one that
// replaces it, so it may notice the loss up to half a second late. The loop also ends with the
// layer's disposal.
Task<> SuspendableHttpClient::WaitForNetworkUnavailable() {
  while (!IsDisposed() && _ctx.IsNetworkAvailable->Value()) co_await Delay(0.5f, TimeKind::Real);
}

void SuspendableHttpClient::NetworkLostSynced() {
  // The flag is set before the owner is told, so a loss noticed during the callback isn't reported
  // twice.
  if (std::exchange(_isOnNetworkLostInvoked, true)) return;
  Log::Warning("SuspendableHttpClient: invoke network lost");
  TryInvoke(_ctx.NetworkLost);
}

}  // namespace network
