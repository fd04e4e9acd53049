#pragma once

#include "engine/data/Records.h"
#include "engine/streams/Subject.h"
#include "engine/tasks/Task.h"
#include "game/unused/api/ISerializationOption.h"

namespace api {

struct WebRequestCompleteArgs {
  std::string Json;  // as it came; empty when nothing did
};

// Sends single requests to any address, and nothing more: no configuration, no second try, and failures only in the
// log.
class NetworkClient final : public Object {
 public:
  explicit NetworkClient(Ref<ISerializationOption> serializationOption)
      : _serializationOption(std::move(serializationOption)) {}

  // Of `UserGetRequest`, also when that has failed.
  Observable<WebRequestCompleteArgs> RequestCompleted() const { return _requestCompleted; }

  // Tokens are sent as they are, without a scheme.
  Task<> UserGetRequest(std::string url, std::string token);
  template <class T>
  Task<> PostRequest(const T& obj, std::string url, std::string token) {
    return Post(ToJson(obj), std::move(url), std::move(token));
  }

 private:
  struct Transfer {
    std::string Text;
    std::string Trouble;  // empty after a success
  };

  Task<> Post(engine::Json data, std::string url, std::string token);
  Task<Transfer> Send(std::string url, std::string token, std::string body);

  Ref<ISerializationOption> _serializationOption;
  Subject<WebRequestCompleteArgs> _requestCompleted;
};

}  // namespace api
