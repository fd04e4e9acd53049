#pragma once

#include "engine/net/Http.h"
#include "engine/tasks/Task.h"
#include "game/network/json/Answer.h"

namespace network {

// One call to a backend that speaks JSON. The two functions run on another thread; when either throws, the call has
// failed.
struct JsonCall {
  HttpMethod Method = HttpMethod::Get;
  std::string Path;  // "v1/user", without the host
  // Only POST and PUT have one.
  std::function<Json()> WriteBody;
  // Without it, any answer of good status will do that is no web page.
  std::function<void(const Json&)> ReadAnswer;
  // See `Quietly`.
  bool IsQuiet = false;
};

// All that features know of a backend. They don't call it themselves, but hand it to an endpoint.
class INetworkClient {
 public:
  virtual ~INetworkClient() = default;

  // Whether it succeeded. Why it didn't has been told in the log, and mostly on the client's stream of errors.
  virtual Task<bool> Call(JsonCall call) = 0;
};

// For what the game asks of its own accord: when that fails, the application hears only of an expired token.
Ref<INetworkClient> Quietly(Ref<INetworkClient> client);

// Makes the call and reads its answer as a `T`; see `Answer`.
template <class T>
Task<Answer<T>> CallFor(Ref<INetworkClient> client, JsonCall call) {
  if constexpr (std::is_void_v<T>) {
    co_return co_await client->Call(std::move(call));
  } else {
    auto answer = std::make_shared<Answer<T>>();
    call.ReadAnswer = [answer](const Json& data) { *answer = ReadAnswer<T>(data); };
    bool isRead = co_await client->Call(std::move(call));
    co_return isRead ? std::move(*answer) : Answer<T>();
  }
}

}  // namespace network
