/*
 * Builds the HTTP request of an endpoint and sends it, repeating it where that can do no harm.
 * `MakeRequest` takes address, token and identifiers from the current configuration. `Send` then
 * passes copies of the request to `TryOnce`, which turns timeouts and transport failures into
 * values, so that one loop can decide between another try and the result. The configuration also
 * stands for the signed-in user: once it is replaced, the request ends without a result.
 */
#include "game/api/requests/BaseApiRequest.h"

#include "engine/base/Log.h"
#include "engine/net/ConnectFailure.h"
#include "engine/net/Network.h"
#include "engine/net/Url.h"
#include "game/config/game/GameConfig.h"
#include "game/network/http/CreateProxy.h"
#include "game/network/http/ServerTime.h"
#include "game/network/json/ParseErrors.h"

namespace api {

namespace {

// In seconds. Each pause is twice as long as the one before.
constexpr float FirstPause = 1;
constexpr int MostTries = 3;

constexpr int ServerError = 500;

struct Try {
  std::optional<HttpResponse> Response;
  std::string Message;
  // Whether the server can't have heard of the request.
  bool HasNotArrived = false;
};

// Handlers are tried in order, so the general `TransportFailure` stands last. After a timeout the
// server may have acted already, so only a failed connection counts as not arrived.
Task<Try> TryOnce(HttpRequest request, float patience) {
  try {
    auto response = co_await The<Network>().Send(std::move(request), {.Timeout = patience});
    The<network::ServerTime>().Hear(response);
    co_return {.Response = std::move(response)};
  } catch (const TimeoutFailure&) {
    co_return {.Message = "Processing the request Timed Out!"};
  } catch (const ConnectFailure& failure) {
    co_return {.Message = fmt::format("Request Finished with Error! {}", failure.what()), .HasNotArrived = true};
  } catch (const TransportFailure& failure) {
    co_return {.Message = fmt::format("Request Finished with Error! {}", failure.what())};
  }
}

// An empty token sets no header, even where one is needed.
void SetAuthorization(HttpHeaders& headers, const std::string& token, bool isNeeded) {
  if (token.starts_with("Fake")) {
    headers.Set("Authorization", token);
  } else if (!token.empty() && isNeeded) {
    headers.Set("Authorization", "Bearer " + token);
  }
}

}  // namespace

HttpRequest BaseApiRequest::MakeRequest() {
  auto config = config::GameConfig::Instance();
  auto& environment = config->EnvironmentConfig;
  HttpRequest request{.Method = Method(), .Body = Content(), .Proxy = network::CreateProxy(environment.Proxy)};
  // The address is kept as well, for `Url` to tell what was asked last.
  request.Url = _url = Url::OfWeb(AddressOn(environment.Host)).Text();

  SetAuthorization(request.Headers, config->UserConfig.Token, NeedAuthHeader());
  if (!environment.XDeviceId.empty()) request.Headers.Set("X-Metrovo-DeviceID", environment.XDeviceId);
  if (!environment.XUuid.empty()) request.Headers.Set("X-Metrovo-UUID", environment.XUuid);
  request.Headers.Set("Content-Type", "application/json; charset=utf-8");
  request.Headers.Set("Accept-Encoding", "gzip");

  Log::Info("API {} {} {}", VerbOf(request.Method), _url, network::WithoutSecrets(request.Body));
  return request;
}

Task<std::optional<BaseApiRequest::Exchange>> BaseApiRequest::Send(HttpRequest request) {
  auto sender = config::GameConfig::Instance();
  float pause = FirstPause;
  for (int tries = 1; config::GameConfig::Instance() == sender; ++tries) {
    Try latest = co_await TryOnce(request, Patience());
    // The user may have changed during the wait, and the answer to the former one mustn't reach
    // anybody.
    if (config::GameConfig::Instance() != sender) break;

    // A server that has failed mostly does better the next time.
    bool isAnswered = latest.Response && (latest.Response->Status < ServerError || tries > 1);
    // A get changes nothing and can be repeated freely. Anything else is repeated only if it can't
    // have arrived.
    bool mayTryAgain = latest.HasNotArrived || request.Method == HttpMethod::Get;
    // A 404 ends it at the first try. A get that meets a 503 is tried once more, and the second
    // 503 is returned as the answer. If no try gets a response, the third ends with a message
    // alone.
    if (isAnswered || !mayTryAgain || tries == MostTries) {
      co_return Exchange{std::move(latest.Response), std::move(latest.Message)};
    }
    Log::Warning("{} is asked again: {}", Name(), latest.Response ? "the server has failed" : latest.Message);
    // Whoever asks hears of a lasting fault as soon as of any other answer.
    if (latest.Response) continue;
    // With three tries there are at most two pauses, of 1 and 2 seconds. The loop's condition
    // checks the user again afterwards.
    co_await Delay(pause, TimeKind::Real);
    pause *= 2;
  }
  co_return std::nullopt;
}

}  // namespace api
