/*
 * Checks that the shared socket follows the configuration's host and token, by the sockets that a
 * fake transport has opened.
 */
#include "game/api/socket/ApiWebSocket.h"

#include "game/api/test/ApiFixture.h"
#include "game/config/game/GameConfig.h"

namespace api {

using ApiWebSocketTest = ApiFixture;

TEST_F(ApiWebSocketTest, SpeaksForWhoeverIsSignedIn) {
  auto socket = ApiWebSocket::Instance();
  socket->Connect("ann");
  EXPECT_THAT(Servers->Sockets, testing::IsEmpty()) << "There is no host yet";

  config::GameConfig::Instance()->EnvironmentConfig.VelkoHost = "wss://push.test";
  socket->Connect("ann");
  // Changed while the first socket is open; the cut forces a second one, which must carry the new
  // token.
  config::GameConfig::Instance()->UserConfig.Token = "U";
  Servers->Sockets.at(0)->Fail("cut");
  Game.Frame();
  ASSERT_EQ(Servers->Sockets.size(), 2);
  EXPECT_EQ(Servers->Sockets[1]->Request().Headers.Find("Authorization"), "OAuth U");

  Session->Dispose();
  Servers->Sockets[1]->Fail("cut");
  // A minute leaves time for a reconnect, and none may come once the session is over.
  Game.Run(60);
  EXPECT_EQ(Servers->Sockets.size(), 2);
}

TEST_F(ApiWebSocketTest, SpeaksForNobodyWhoHasSignedOut) {
  config::GameConfig::Instance()->EnvironmentConfig.VelkoHost = "wss://push.test";
  auto socket = ApiWebSocket::Instance();
  socket->Connect("ann");
  socket->Disconnect();
  config::GameConfig::Instance()->UserConfig.Token.clear();
  // Without a token Host is empty, so the socket from before stays the only one.
  socket->Reconnect();
  EXPECT_EQ(Servers->Sockets.size(), 1);
}

}  // namespace api
