#include "engine/net/Network.h"
#include "journeys/player/Player.h"

namespace journeys {

namespace {

// Kills the backend while the town waits for its answers.
void OutliveTheBackend(Player& player) {
  player.Servers().Break({.Route = "v1/main-screen", .How = Fault::Kind::Slow, .Seconds = 8});
  player.Servers().Break({.Route = "v1/user/glintra-info", .How = Fault::Kind::Slow, .Seconds = 8});
  player.WaitUntil("calls are under way", [&] { return player.Servers().Requests().Count("GET /v1/main-screen"); });
  player.Servers().Kill();

  player.WaitFor(Text("Something went wrong"));
  player.Wait(15s);
  EXPECT_EQ(player.CountRequests("SHOW_ERROR"), 1);

  player.Tap("Host/Error/Button");
  player.WaitUntil("the error is shown again", [&] { return player.CountRequests("SHOW_ERROR") == 2; });

  player.Servers().Revive();
  player.Tap("Host/Error/Button");
  player.WaitForTheGame();
  EXPECT_EQ(player.Read("Hud/Coins"), "4800");
  EXPECT_EQ(player.CountRequests("SHOW_ERROR"), 2);
  EXPECT_THAT(player.Game().TakeErrors(), testing::Each(testing::Not(testing::HasSubstr("NullReference"))));
}

}  // namespace

TEST(Outage, ComesOnceForADeadBackendAndAgainUntilItIsBack) {
  Player player("settler");
  OutliveTheBackend(player);
}

TEST(Outage, IsTheSameWhenTheRealProgramIsKilled) {
  Player player("settler", {.Over = Wire::Sockets});
  OutliveTheBackend(player);
}

TEST(Outage, ComesOnlyWhenTheNetworkHasBeenGoneForLong) {
  Player player("settler", {.Language = "kk"});
  player.WaitForTheGame();

  The<Network>().SetOffline(true);
  player.Wait(8s);
  The<Network>().SetOffline(false);
  player.Wait(8s);
  EXPECT_EQ(player.CountRequests("SHOW_ERROR"), 0);

  The<Network>().SetOffline(true);
  player.Wait(12s);
  EXPECT_TRUE(player.SeesNow(Text("Бірдеңе дұрыс болмады")));
  player.Picture("login/error");

  The<Network>().SetOffline(false);
  player.Tap("Host/Error/Button");
  player.WaitForTheGame();
  player.Tap("Hud/Player");
  EXPECT_TRUE(player.Sees(Text("Самат")));
  EXPECT_EQ(player.CountRequests("SHOW_ERROR"), 1);
}

}  // namespace journeys
