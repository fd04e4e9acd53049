#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/network/http/ClientConfig.h"
#include "game/network/http/ClientErrorData.h"
#include "game/network/json/INetworkClient.h"

namespace network {

// The town's way to its backend, for one signed-in user. A call that fails gives its caller no answer, and the reason
// goes to `OnError`, where the application decides what the player sees. Nothing is tried again.
class NetworkClientEntity final : public BaseDisposable, public INetworkClient {
 public:
  struct Ctx {
    ClientConfig Config;
    // Is false while the network has been gone for too long.
    Ref<Property<bool>> IsNetworkAvailable;
  };

  explicit NetworkClientEntity(Ctx ctx);

  Task<bool> Call(JsonCall call) override { return _client->Call(std::move(call)); }

  // Each status that is no success, before its caller goes on; the loss of the network only once.
  Observable<ClientErrorData> OnError() const { return _onError; }

 private:
  std::function<void()> Reporter(ClientErrorData error) const;

  Ref<Command<ClientErrorData>> _onError;
  Ref<INetworkClient> _client;
};

}  // namespace network
