#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/network/http/IHttpClient.h"

namespace network {

// Lets only those responses through that its owner accepts. The answer to a HEAD is not looked at.
class StatusValidateHttpClient final : public BaseDisposable, public IHttpClient {
 public:
  using Validator = std::function<bool(const HttpCall&, const HttpResponse&)>;

  StatusValidateHttpClient(Ref<IHttpClient> client, Validator statusValidator);

  ResponseTask SendAsync(HttpCall call) override;

 private:
  Ref<IHttpClient> _client;
  Validator _statusValidator;
};

}  // namespace network
