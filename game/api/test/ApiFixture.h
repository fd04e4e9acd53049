#pragma once

#include "engine/test/Await.h"
#include "engine/test/FakeTransport.h"
#include "game/api/ApiSession.h"
#include "game/api/requests/Api.h"

namespace api {

// Somebody is signed in with the token "T" at "https://api.test", where `Servers` does as the test says.
struct ApiFixture : testing::Test {
  TestGame Game;
  Ref<FakeTransport> Servers = New<FakeTransport>();
  Ref<ApiSession> Session =
      AddTo(Game, New<ApiSession>(network::ClientConfig{.Host = "https://api.test/", .UserToken = "T", .XUuid = "7"}));
};

}  // namespace api
