/*
 * Turns what the client below throws into a missing response, after logging it and, unless the
 * call is quiet, telling the owner.
 */
#include "game/network/http/ReliableHttpClient.h"

#include "game/core/invoke/TryInvoke.h"

namespace network {

ReliableHttpClient::ReliableHttpClient(Ref<IHttpClient> baseClient, std::function<void()> onError)
    : _baseClient(std::move(baseClient)), _onError(std::move(onError)) {
  if (!_baseClient) throw ArgumentNull("baseClient");
  if (!_onError) throw ArgumentNull("onError");
}

ResponseTask ReliableHttpClient::SendAsync(HttpCall call) {
  try {
    // Awaited here and not just returned, or a failure would surface outside the `try`. The call
    // is passed as a copy because its name is needed afterwards.
    co_return co_await _baseClient->SendAsync(call);
  } catch (...) {
    Log::Error("error due {}\n{}", call.Name(), Describe(std::current_exception()));
  }
  if (!call.IsQuiet) TryInvoke(_onError);
  co_return std::nullopt;
}

}  // namespace network
