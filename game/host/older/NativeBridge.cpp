#include "game/host/older/NativeBridge.h"

#include "engine/base/Enum.h"
#include "engine/host/HostLink.h"
#include "game/core/invoke/TryInvoke.h"

namespace host {

namespace {

// The host leaves its own screen open when a purchase fails, so it may yet succeed.
bool MayBeFollowed(const INativeResponse& response) {
  auto* purchase = std::get_if<SubscriptionResponse>(&response);
  return purchase && ParseEnum<SubscriptionResults>(purchase->Result) == SubscriptionResults::fail;
}

}  // namespace

NativeBridge::NativeBridge(const Ref<ReadOnlyCommand<INativeResponse>>& responses) {
  AddTo(this, responses->Subscribe([this](const INativeResponse& response) { HandOver(response); }));
}

void NativeBridge::Send(const std::string& message, const INativeResponse& expected, INativeBridge::Callback callback) {
  The<HostLink>().Call(HostClass, HostMethod, message);
  if (callback && !IsDisposed()) _askers.push_back({expected, std::move(callback)});
}

void NativeBridge::HandOver(const INativeResponse& response) {
  auto waits = [&](const Asker& asker) { return asker.Expected.index() == response.index(); };
  std::vector<Asker> told;
  std::ranges::copy_if(_askers, std::back_inserter(told), waits);
  // Whoever asks again from within the callback waits for the answer to that.
  if (!MayBeFollowed(response)) std::erase_if(_askers, waits);
  for (auto& asker : told) TryInvoke(asker.Callback, response);
}

}  // namespace host
