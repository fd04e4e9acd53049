/*
 * Assembles the client for one user as a chain of layers, each wrapping the one made before it,
 * and gathers their failures in one error command. A call enters at the JsonClient and passes
 * inwards through the status check, the reliable and the suspendable layer to the updatable one,
 * which gets its actual client from CreateClient. The layers report through functions that hold
 * the command itself, so a call may end after the entity has been disposed of.
 */
#include "game/network/client/NetworkClientEntity.h"

#include "engine/base/Log.h"
#include "engine/tasks/Waits.h"
#include "game/core/debug/DebugPanelWrapper.h"
#include "game/network/client/NetworkAvailabilityTrackLogic.h"
#include "game/network/client/ResponseErrors.h"
#include "game/network/http/ConfiguredHttpClient.h"
#include "game/network/http/CreateProxy.h"
#include "game/network/http/ReliableHttpClient.h"
#include "game/network/http/StatusValidateHttpClient.h"
#include "game/network/http/SuspendableHttpClient.h"
#include "game/network/http/UpdatableHttpClient.h"
#include "game/network/json/JsonClient.h"

namespace network {

namespace {

constexpr std::chrono::seconds ClientLifetime(120);

// Runs from a factory that holds its own copy of the config, so it doesn't depend on the entity's
// Ctx. Every AuthType but Bearer is sent as "OAuth ".
Ref<IDisposableHttpClient> CreateClient(const ClientConfig& config) {
  return New<ConfiguredHttpClient>({
      .Host = config.Host,
      .RequestTimeout = 30,
      .ContentType = "application/json",
      .UserToken = (config.AuthType == AuthType::Bearer ? "Bearer " : "OAuth ") + config.UserToken,
      .XDeviceId = config.XDeviceId,
      .XUuid = config.XUuid,
      .Proxy = CreateProxy(config.Proxy),
  });
}

// The error goes out before `false` is returned, so listeners have heard of it when the caller
// goes on. A quiet call is still logged, but its error is told only if the token has expired.
bool ValidateResponse(const HttpCall& call, const HttpResponse& response, Command<ClientErrorData>& onError) {
  if (response.IsSuccess()) return true;
  Log::Error("<color=red>{}</color> responce validation failed with code {} ({}) : {}", response.Url, response.Status,
             StatusName(response.Status), response.Reason);
  auto error = ErrorOf(response);
  if (!call.IsQuiet || error.IsTokenExpired()) onError.ExecuteEach(error);
  return false;
}

// The function is taken by value because the coroutine goes on after its caller has returned; a
// reference would dangle by then.
Task<> ReportSoon(std::function<void()> report) {
  co_await Delay(0.003f, TimeKind::Real);
  report();
}

}  // namespace

// Calls under way outlast the entity, so no layer refers to it.
NetworkClientEntity::NetworkClientEntity(Ctx ctx) : _onError(AddTo(this, New<Command<ClientErrorData>>())) {
  auto onClientDisconnect = Reporter({.Error = ClientErrorType::InternetError, .ClientReason = "disconnect"});
  auto onClientError = Reporter({.Error = ClientErrorType::InternetError, .ClientReason = "request error"});
  // Copies the reference to the command instead of capturing `this`, for calls that end late.
  auto validate = [onError = _onError](auto& call, auto& response) {
    return ValidateResponse(call, response, *onError);
  };

  // Shares its property with the suspendable layer below, which is how that layer learns of a long
  // loss. With these values a loss is declared at the first check more than 10 seconds after it
  // was noticed.
  AddTo(this, New<NetworkAvailabilityTrackLogic>(
                  {.IsNetworkAvailable = ctx.IsNetworkAvailable, .CheckThresholdSec = 10, .CheckIntervalSec = 0.5f}));
  Ref<IHttpClient> http;
  // The order of the layers matters: each one sees what the one before it lets through. The status
  // check lies outside the two that report InternetError, so it judges the responses they pass on.
  http = AddTo(this, New<UpdatableHttpClient>(ClientLifetime, [config = ctx.Config] { return CreateClient(config); }));
  http = AddTo(this, New<SuspendableHttpClient>({http, onClientDisconnect, ctx.IsNetworkAvailable}));
  http = AddTo(this, New<ReliableHttpClient>(http, onClientError));
  http = AddTo(this, New<StatusValidateHttpClient>(http, validate));
  _client = AddTo(this, New<JsonClient>(http));

  // Sends a made-up 504 straight to the listeners, without a request.
  auto onGatewayTimeout = Reporter({.Error = ClientErrorType::UnknownError, .HttpCode = 504});
  AddTo(this, New<DebugPanelWrapper>())
      ->AddOption("Invoke Network Error", [=] { ReportSoon(onGatewayTimeout); }, "Errors");
}

// The function owns the error and a reference to the command, so it can be called at any time,
// even when the entity is gone.
std::function<void()> NetworkClientEntity::Reporter(ClientErrorData error) const {
  return [onError = _onError, error = std::move(error)] { onError->ExecuteEach(error); };
}

}  // namespace network
