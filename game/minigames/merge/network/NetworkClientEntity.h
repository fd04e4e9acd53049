#pragma once

#include "engine/streams/Command.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/network/http/ClientConfig.h"
#include "game/network/http/ClientErrorData.h"
#include "game/network/json/INetworkClient.h"

namespace minigames::merge {

// Where the game has its own backend: below the town's.
network::ClientConfig MergeBackendOf(network::ClientConfig town);

// The way to the game's own backend, which lies below the town's. A call that fails gives its caller no answer and
// tells `OnError` once. Nothing waits for the network to come back, and nothing is tried again.
class NetworkClientEntity final : public BaseDisposable, public network::INetworkClient {
 public:
  explicit NetworkClientEntity(network::ClientConfig config);

  Task<bool> Call(network::JsonCall call) override { return _client->Call(std::move(call)); }

  Observable<network::ClientErrorData> OnError() const { return _onError; }

 private:
  Ref<Command<network::ClientErrorData>> _onError = AddTo(this, New<Command<network::ClientErrorData>>());
  Ref<network::INetworkClient> _client;
};

}  // namespace minigames::merge
