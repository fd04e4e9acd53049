/*
 * Takes a call through three steps: write the body, send it, read the answer. The first and last
 * run on the thread pool and turn an exception into a logged failure, so the call simply ends with
 * false. A missing response ends it without a log entry here.
 */
#include "game/network/json/JsonClient.h"

#include "engine/base/Log.h"
#include "engine/tasks/ThreadPool.h"
#include "game/network/json/ParseErrors.h"

namespace network {

namespace {

constexpr std::string_view ByteOrderMark = "\xEF\xBB\xBF";

// Nothing when it can't be written.
std::optional<std::string> WriteContent(const JsonCall& call) {
  try {
    Json body = call.WriteBody();
    // A null body would go out as the text "null". Thrown here, it is caught below and logged like
    // any other failure to write.
    if (body.is_null()) throw ArgumentNull("content");
    return fmt::format("{}{}", ByteOrderMark, ToText(body));
  } catch (const std::exception&) {
    Log::Error("POST {} error: can't serialize request as Json", call.Path);
    Log::Exception();
    return {};
  }
}

bool ReadResponse(const JsonCall& call, const HttpResponse& response) {
  try {
    call.ReadAnswer(ParseWireJson(response.Body));
    return true;
  } catch (const std::exception& failure) {
    LogParseError(response.Body, call.Path, failure);
    return false;
  }
}

}  // namespace

JsonClient::JsonClient(Ref<IHttpClient> baseClient) : _baseClient(std::move(baseClient)) {
  if (!_baseClient) throw ArgumentNull("baseClient");
}

Task<bool> JsonClient::Call(JsonCall call) {
  HttpCall request{.Method = call.Method, .Path = call.Path, .IsQuiet = call.IsQuiet};
  if (request.HasContent()) {
    // The reference to `call` stays valid, because this coroutine keeps it and waits until the
    // pool is done.
    auto content = co_await RunOnPool([&] { return WriteContent(call); });
    if (!content) co_return false;
    request.Content = *std::move(content);
  }
  auto response = co_await _baseClient->SendAsync(std::move(request));
  if (!response) co_return false;
  // With nothing to read, a 204 will do whatever its body, but a page from a hotel's network
  // won't, even with status 200.
  if (!call.ReadAnswer) co_return response->IsSuccess() && !IsWebPage(response->Body);
  co_return co_await RunOnPool([&] { return ReadResponse(call, *response); });
}

}  // namespace network
