#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/network/http/IHttpClient.h"
#include "game/network/json/INetworkClient.h"

namespace network {

// Turns calls in JSON into calls in bytes. It writes and parses on the thread pool, so that no answer holds up a frame,
// and all else happens on the main thread. Calls that are under way outlast its disposal.
class JsonClient final : public BaseDisposable, public INetworkClient {
 public:
  explicit JsonClient(Ref<IHttpClient> baseClient);

  // What the client below throws is passed on.
  Task<bool> Call(JsonCall call) override;

 private:
  Ref<IHttpClient> _baseClient;
};

}  // namespace network
