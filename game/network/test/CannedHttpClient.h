#pragma once

#include "engine/test/Await.h"
#include "engine/test/TestGame.h"
#include "game/network/json/JsonClient.h"

namespace network {

// Takes the place of all layers below the JSON client, and answers every call at once with the same response.
class CannedHttpClient final : public Object, public IHttpClient {
 public:
  ResponseTask SendAsync(HttpCall call) override {
    Calls.push_back(std::move(call));
    return ResponseTask::Done(Response);
  }

  std::optional<HttpResponse> Response;
  std::vector<HttpCall> Calls;
};

// For tests of the JSON client and of endpoints.
class JsonClientFixture : public testing::Test {
 protected:
  void Respond(std::string body, int status = 200) { Http->Response = {.Status = status, .Body = std::move(body)}; }

  template <class T>
  T Await(Task<T> task) {
    return engine::Await(Game, task);
  }

  TestGame Game;
  Ref<CannedHttpClient> Http = New<CannedHttpClient>();
  Ref<JsonClient> Client = New<JsonClient>(Http);
};

}  // namespace network
