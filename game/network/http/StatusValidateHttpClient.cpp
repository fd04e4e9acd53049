/*
 * Asks the owner's validator about each response to a call other than HEAD, and turns a refused
 * one into none. What the client below throws passes through.
 */
#include "game/network/http/StatusValidateHttpClient.h"

#include "engine/base/Log.h"

namespace network {

StatusValidateHttpClient::StatusValidateHttpClient(Ref<IHttpClient> client, Validator statusValidator)
    : _client(std::move(client)), _statusValidator(std::move(statusValidator)) {
  if (!_client) throw ArgumentNull("client");
  if (!_statusValidator) throw ArgumentNull("statusValidator");
}

ResponseTask StatusValidateHttpClient::SendAsync(HttpCall call) {
  auto response = co_await _client->SendAsync(call);
  // The missing response has to be sorted out first, since the validator is given a reference to a
  // real one.
  if (!response || call.Method == HttpMethod::Head || _statusValidator(call, *response)) co_return response;
  Log::Info("StatusValidateHttpClient: {} status validation fail: {}", call.Name(), StatusName(response->Status));
  co_return std::nullopt;
}

}  // namespace network
