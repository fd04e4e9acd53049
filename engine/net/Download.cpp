/*
 * Fetches a file with one request and turns an answer without success into a failure. `InTwoTries`
 * takes a function, not a task, since each try needs a fresh one.
 */
#include "engine/net/Download.h"

#include "engine/tasks/Waits.h"

namespace engine {

Task<std::string> Download(std::string url, HttpOptions options) {
  auto response = co_await The<Network>().Send({.Url = url}, std::move(options));
  if (!response.IsSuccess()) {
    throw TransportFailure(
        fmt::format("{} was answered with {} ({})", url, response.Status, StatusName(response.Status)));
  }
  co_return std::move(response.Body);
}

Task<std::string> InTwoTries(std::function<Task<std::string>()> download) {
  constexpr float BetweenTries = 1;
  try {
    co_return co_await download();
  } catch (const TransportFailure&) {
    // The second try tells.
  }
  // Stands outside the handler, as `co_await` is not allowed within one.
  co_await Delay(BetweenTries, TimeKind::Awake);
  co_return co_await download();
}

}  // namespace engine
