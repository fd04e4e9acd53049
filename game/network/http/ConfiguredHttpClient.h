#pragma once

#include "game/network/http/TemporaryHttpClient.h"

namespace network {

// Sends calls to one host, as one user of one device.
class ConfiguredHttpClient final : public BaseDisposable, public IDisposableHttpClient {
 public:
  struct Ctx {
    std::string Host;  // with its scheme
    float RequestTimeout = 0;
    // Announced to the server, unless it is 0.
    float KeepAliveTime = 0;
    std::string ContentType;
    // All of the header "Authorization", with its scheme.
    std::string UserToken;
    std::string XDeviceId;
    std::string XUuid;
    std::optional<HttpProxy> Proxy;
  };

  explicit ConfiguredHttpClient(Ctx ctx);

  ResponseTask SendAsync(HttpCall call) override;

 private:
  void AddHeader(std::string name, std::string value);

  Ctx _ctx;
  Ref<TemporaryHttpClient> _baseClient;
};

}  // namespace network
