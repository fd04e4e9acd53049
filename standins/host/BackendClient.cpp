/*
 * Builds the host's HTTP requests and turns each reply into JSON or an exception. Control and Get
 * differ in path and authorization scheme, and both end in Send, which waits for the network and
 * checks the status before it parses.
 */
#include "standins/host/BackendClient.h"

#include "engine/net/Network.h"
#include "engine/net/Url.h"

namespace standins::host {

namespace {

// Less than the game waits for the host.
constexpr float SecondsToWait = 8;

}  // namespace

Task<Json> BackendClient::Control(HttpMethod method, std::string path, Json body) {
  return Send(method, "control/" + path, "Bearer " + _controlToken, std::move(body));
}

Task<Json> BackendClient::Get(std::string path, std::string userToken) {
  return Send(HttpMethod::Get, std::move(path), "OAuth " + userToken, {});
}

Task<Json> BackendClient::Send(HttpMethod method, std::string path, std::string authorization, Json body) {
  // A null body goes out as an empty text, not as the word "null".
  HttpRequest request{.Method = method,
                      .Url = fmt::format("{}/{}", _address, path),
                      .Headers = {{"Authorization", authorization}, {"Content-Type", "application/json"}},
                      .Body = body.is_null() ? "" : ToText(body)};
  HttpResponse response = co_await The<Network>().Send(std::move(request), {.Timeout = SecondsToWait});
  // Thrown before parsing, so callers can tell a 404 by its Status.
  if (!response.IsSuccess()) throw Refused(response.Status);
  co_return ParseWireJson(response.Body);
}

// An empty rest leaves out the slash too: "settler" alone gives "players/settler".
std::string PathOfPlayer(std::string_view player, std::string_view rest) {
  return fmt::format("players/{}{}{}", EscapeForUrl(player), rest.empty() ? "" : "/", rest);
}

}  // namespace standins::host
