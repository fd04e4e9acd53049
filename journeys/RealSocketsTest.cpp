// The game against the real program `town-backend`.
#include "engine/test/LoopbackProxy.h"
#include "engine/test/LoopbackServer.h"
#include "journeys/player/Player.h"

namespace journeys {

using testing::Contains, testing::HasSubstr, testing::IsEmpty;

namespace {

// Only the password varies, so the same profile serves for a login that is refused and for one
// that is accepted.
Json ThroughProxy(const LoopbackProxy& proxy, std::string password) {
  return {{"proxy",
           {{"host", "127.0.0.1"}, {"port", proxy.Port()}, {"login", LoopbackProxy::Login}, {"password", password}}}};
}

}  // namespace

TEST(OverSockets, WhatTheBackendHasAnsweredOutlivesItsDeathAndNothingIsDownloadedTwice) {
  Player player("settler", {.Over = Wire::Sockets});
  player.WaitForTheGame();
  // 101 is the HTTP answer that switches a connection to WebSocket, so the channel for
  // notifications is open.
  EXPECT_THAT(player.Servers().Requests().With("/notifications"), Contains(HasSubstr("-> 101")));

  // Given before the kill, so that the 5000 below, 4800 + 200, shows that the new process knows
  // what the old one had.
  player.Servers().Give({{"Coins", 200}});
  player.Servers().Kill();
  player.Servers().Revive();
  // Forgetting comes right before the restart, so the check for catalogs sees only what the second
  // start asks for and not the downloads of the first.
  player.Servers().Requests().Forget();
  player.Restart(1h);
  player.WaitForTheGame();

  EXPECT_EQ(player.Read("Hud/Coins"), "5000");
  EXPECT_EQ(player.Read("Hud/Energy"), "72");
  EXPECT_THAT(player.Servers().Requests().With("GET /catalogs/"), IsEmpty());
}

TEST(OverSockets, FramesGoOnWhileAnAnswerIsSlow) {
  Player player("settler", {.Over = Wire::Sockets});
  // The delay of 25 seconds leaves time to open and close the panel while the call is still
  // pending.
  player.Servers().Break({.Route = "v1/tovnik/refresh", .How = Fault::Kind::Slow, .Seconds = 25});
  player.WaitUntil("the call is under way",
                   [&] { return testing::Value(player.Logged(), Contains(HasSubstr("tovnik/refresh"))); });

  // As in a window. A frame that waited for the answer would be followed by the next call.
  player.Game().StopWaitingForOutsideWork();
  player.Press(Key::F1);
  player.Tap("Host/Panel/Close");
  player.WaitUntilGone("Host/Panel");
  // None of these calls means that the refresh was still unanswered when the panel had closed, so
  // the frames did not wait for it.
  EXPECT_EQ(player.Servers().Requests().Count("content-catalogs"), 0);
}

TEST(OverSockets, CallsGoThroughTheProxyThatTheProfileNames) {
  // Declared outside the block, the proxy serves both players. The block ends the first player
  // before the second one starts.
  LoopbackProxy proxy;
  {
    Player player("settler", {.Over = Wire::Sockets, .ProfileChanges = ThroughProxy(proxy, "wrong")});
    player.WaitFor("Host/Error");
    EXPECT_EQ(player.Servers().Requests().Count(" /v1/"), 0) << "Not even to this machine does a call go around it";
    player.Game().TakeErrors();
  }
  // Only the password differs from the first attempt, so a game that loads now shows that the
  // refusal came from the login.
  Player player("settler", {.Over = Wire::Sockets, .ProfileChanges = ThroughProxy(proxy, LoopbackProxy::Password)});
  player.WaitForTheGame();
  EXPECT_EQ(player.Read("Hud/Coins"), "4800");
}

TEST(OverSockets, AServerWhoseCertificateIsNotTrustedNeverHearsTheToken) {
  // Atomic, as the server may call the handler on a thread of its own, and declared before the
  // server so that it outlives it. An empty request, as from a connection that was broken off
  // early, is not counted.
  std::atomic<int> heard = 0;
  // The process id keeps test runs at the same time from sharing a file.
  auto certificate = std::filesystem::temp_directory_path() / fmt::format("town-impostor-{}.pem", getpid());
  LoopbackServer impostor([&](auto& peer) { heard += !peer.ReadRequest().empty(); }, "127.0.0.1", certificate);
  std::filesystem::remove(certificate);
  // Both kinds of connection, https and wss, lead to the impostor, so neither can get through by
  // way of a real server.
  Json profile = {{"apiHost", impostor.UrlOf("https")}, {"velkoHost", impostor.UrlOf("wss")}};

  Player player("settler", {.Over = Wire::Sockets, .ProfileChanges = profile});
  player.WaitFor("Host/Error");

  // The log has to speak of the certificate, or an outage of another kind could pass for a
  // refusal.
  EXPECT_THAT(player.Logged(), Contains(HasSubstr("certificate")));
  EXPECT_EQ(heard, 0);
  player.Game().TakeErrors();
}

}  // namespace journeys
