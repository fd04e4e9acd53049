/*
 * Both kinds of request pass through `Send`, which posts the body with the token and gives back a
 * text and a trouble. A bad status and a thrown `Failure` both become a trouble, so that the
 * callers only have to log it.
 */
#include "game/unused/api/NetworkClient.h"

#include "engine/net/Network.h"

namespace api {

Task<> NetworkClient::UserGetRequest(std::string url, std::string token) {
  auto transfer = co_await Send(url, token, "");
  // Comes before the look at the trouble, so subscribers hear of failures too.
  _requestCompleted.OnNextEach({transfer.Text});
  if (!transfer.Trouble.empty()) Log::Info("Test : NetworkClient Failed : {}", transfer.Trouble);
}

Task<> NetworkClient::Post(engine::Json data, std::string url, std::string token) {
  auto transfer = co_await Send(url, token, _serializationOption->Serialize(data));
  if (!transfer.Trouble.empty()) Log::Error("Failed: {}", transfer.Trouble);
}

Task<NetworkClient::Transfer> NetworkClient::Send(std::string url, std::string token, std::string body) {
  try {
    HttpRequest request{.Method = HttpMethod::Post, .Url = url, .Body = body};
    request.Headers.Set("Content-Type", _serializationOption->ContentType());
    request.Headers.Set("Authorization", token);
    auto response = co_await The<Network>().Send(request);
    // The body is kept with a bad status as well, so subscribers may get the text of an error
    // answer.
    co_return {response.Body, response.IsSuccess() ? "" : StatusName(response.Status)};
  } catch (const Failure& failure) {
    co_return {"", failure.what()};
  }
}

}  // namespace api
