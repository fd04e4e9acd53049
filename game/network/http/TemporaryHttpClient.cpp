/*
 * Logs a call, sends it with the settings that all requests of this client share, and lets the
 * server's clock hear the answer before the caller does.
 */
#include "game/network/http/TemporaryHttpClient.h"

#include "engine/base/Log.h"
#include "engine/net/Network.h"
#include "game/network/http/ServerTime.h"

namespace network {

namespace {

void LogCall(const HttpCall& call) {
  if (!call.HasContent()) return Log::Info("{}", call.Name());
  constexpr std::string_view byteOrderMark = "\xEF\xBB\xBF";
  std::string_view text = call.Content;
  // The mark that JsonClient puts before its text is cut off for the log, but still sent.
  Log::Info("{} {}", call.Name(), text.substr(text.starts_with(byteOrderMark) ? byteOrderMark.size() : 0));
}

}  // namespace

ResponseTask TemporaryHttpClient::SendAsync(HttpCall call) {
  if (IsDisposed()) co_return std::nullopt;
  // Has to come before the request is built, which moves the path and the content out of the call.
  LogCall(call);
  HttpRequest request{.Method = call.Method,
                      .Url = std::move(call.Path),
                      .Headers = Headers,
                      .Body = std::move(call.Content),
                      .Proxy = _proxy,
                      .Pool = _pool};
  // The request has its own copy of the headers, so this type doesn't stay for later calls.
  if (!call.ContentType.empty()) request.Headers.Set("Content-Type", call.ContentType);
  auto answer =
      co_await The<Network>().Send(std::move(request), {.Timeout = Timeout, .StallTimeout = HttpOptions::Never});
  The<ServerTime>().Hear(answer);
  co_return answer;
}

}  // namespace network
