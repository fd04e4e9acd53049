#include "engine/net/Download.h"

namespace engine {

Task<std::string> Download(std::string url, HttpOptions options) {
  auto response = co_await The<Network>().Send({.Url = url}, std::move(options));
  if (!response.IsSuccess()) {
    throw TransportFailure(
        fmt::format("{} was answered with {} ({})", url, response.Status, StatusName(response.Status)));
  }
  co_return std::move(response.Body);
}

}  // namespace engine
