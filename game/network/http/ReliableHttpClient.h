#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/network/http/IHttpClient.h"

namespace network {

// Lets no failure reach the caller: it goes to the log and to the owner, and the call ends without a response.
class ReliableHttpClient final : public BaseDisposable, public IDisposableHttpClient {
 public:
  ReliableHttpClient(Ref<IHttpClient> baseClient, std::function<void()> onError);

  ResponseTask SendAsync(HttpCall call) override;

 private:
  Ref<IHttpClient> _baseClient;
  std::function<void()> _onError;
};

}  // namespace network
