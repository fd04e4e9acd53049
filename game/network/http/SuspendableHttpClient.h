#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/network/http/IHttpClient.h"

namespace network {

// Lets no call wait for a network that is gone. A time-out or a broken line counts as its loss, too, and the owner
// hears once of each outage, however many calls notice it.
class SuspendableHttpClient final : public BaseDisposable, public IDisposableHttpClient {
 public:
  struct Ctx {
    Ref<IHttpClient> BaseClient;
    std::function<void()> NetworkLost;
    Ref<ReadOnlyProperty<bool>> IsNetworkAvailable;
  };

  explicit SuspendableHttpClient(Ctx ctx);

  ResponseTask SendAsync(HttpCall call) override;

 private:
  void IsNetworkAvailableChanged(bool isAvailable);
  Task<> WaitForNetworkUnavailable();
  void OnCallLost(const HttpCall& call);
  void NetworkLostSynced();

  Ctx _ctx;
  // Is done when the network is gone.
  Task<> _suspendTask;
  bool _isOnNetworkLostInvoked = false;
};

}  // namespace network
