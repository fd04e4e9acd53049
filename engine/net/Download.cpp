#include "engine/net/Download.h"

#include "engine/base/Log.h"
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

Task<std::string> DownloadInTwoTries(std::string url, HttpOptions options) {
  constexpr float BetweenTries = 1;
  try {
    co_return co_await Download(url, options);
  } catch (const TransportFailure& failure) {
    Log::Warning("{}", failure.what());
  }
  co_await Delay(BetweenTries, TimeKind::Awake);
  co_return co_await Download(std::move(url), std::move(options));
}

}  // namespace engine
