#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/network/http/IHttpClient.h"

namespace network {

// The lowest layer, whose paths are whole addresses. It has connections of its own, which close when it has been
// disposed and its last request is over.
class TemporaryHttpClient final : public BaseDisposable, public IDisposableHttpClient {
 public:
  explicit TemporaryHttpClient(std::optional<HttpProxy> proxy) : _proxy(std::move(proxy)) {}

  // Throws `TransportFailure` or `TimeoutFailure`. Once it is disposed it sends nothing, and has no response.
  ResponseTask SendAsync(HttpCall call) override;

  // For every request.
  float Timeout = 100;
  HttpHeaders Headers;

 private:
  void OnDispose() override { _pool = nullptr; }

  std::optional<HttpProxy> _proxy;
  std::shared_ptr<ConnectionPool> _pool = std::make_shared<ConnectionPool>();
};

}  // namespace network
