/*
 * Builds the way to the backend as a chain of clients, each wrapped around the one before. A call
 * enters at the JSON client and goes inwards through the status check and the layer that notices a
 * lost connection to the configured HTTP client. Both of these layers report to the same
 * `_onError` command, so whoever listens to `OnError` hears of lost connections and bad statuses
 * alike.
 */
#include "game/minigames/merge/network/NetworkClientEntity.h"

#include "game/network/client/ResponseErrors.h"
#include "game/network/http/ConfiguredHttpClient.h"
#include "game/network/http/CreateProxy.h"
#include "game/network/http/ReliableHttpClient.h"
#include "game/network/http/StatusValidateHttpClient.h"
#include "game/network/http/UpdatableHttpClient.h"
#include "game/network/json/JsonClient.h"
#include "game/network/json/ParseErrors.h"

namespace minigames::merge {

namespace {

using network::ClientErrorData;
using network::ClientErrorType;

constexpr std::chrono::seconds ConnectionLifetime(120);

// Puts "Bearer " before the token, so the config has to hold the bare token: "secret" is sent as
// "Bearer secret".
Ref<network::IDisposableHttpClient> CreateConfiguredClient(const network::ClientConfig& config) {
  return New<network::ConfiguredHttpClient>({.Host = config.Host,
                                             .RequestTimeout = 60,
                                             .ContentType = "application/json",
                                             .UserToken = "Bearer " + config.UserToken,
                                             .XDeviceId = config.XDeviceId,
                                             .XUuid = config.XUuid,
                                             .Proxy = network::CreateProxy(config.Proxy)});
}

// It means what it does in the town, but for two statuses.
ClientErrorData GameErrorOf(const HttpResponse& response) {
  // For 401 and 500 only the type is overwritten, whatever the body said, and the other fields
  // stay as `ErrorOf` filled them. All other statuses keep the type they got there.
  auto error = network::ErrorOf(response);
  if (response.Status == 401) error.Error = ClientErrorType::UnknownError;
  if (response.Status == 500) error.Error = ClientErrorType::ServerError;
  return error;
}

bool ValidateResponseStatus(const HttpResponse& response, Command<ClientErrorData>& onError) {
  if (response.IsSuccess()) return true;
  Log::Warning("{} {}: {}", response.Url, StatusName(response.Status), network::WithoutSecrets(response.Body));
  // Told before false goes back. `LateChanges` depends on this order, as it looks at what its
  // subscriber has noted as soon as its call has ended.
  onError.ExecuteEach(GameErrorOf(response));
  return false;
}

}  // namespace

network::ClientConfig MergeBackendOf(network::ClientConfig town) {
  town.Host += "/merge";
  town.AuthType = network::AuthType::Bearer;
  return town;
}

// Calls under way outlast the entity, so no layer refers to it.
NetworkClientEntity::NetworkClientEntity(network::ClientConfig config) {
  // Captures the reference to the command and not `this`, so a call that ends after the entity
  // still has something to report to.
  auto onDisconnect = [onError = _onError] {
    onError->ExecuteEach({.Error = ClientErrorType::InternetError, .ClientReason = "disconnect"});
  };
  auto validate = [onError = _onError](auto&, auto& response) { return ValidateResponseStatus(response, *onError); };

  Ref<network::IHttpClient> http;
  // The factory holds a copy of the config, since it can be called when the constructor's
  // parameter is long gone.
  http = AddTo(
      this, New<network::UpdatableHttpClient>(ConnectionLifetime, [config] { return CreateConfiguredClient(config); }));
  http = AddTo(this, New<network::ReliableHttpClient>(http, onDisconnect));
  http = AddTo(this, New<network::StatusValidateHttpClient>(http, validate));
  _client = AddTo(this, New<network::JsonClient>(http));
}

}  // namespace minigames::merge
