/*
 * Signs players out and in again, by their own wish, by force, or through a token that expires,
 * and checks whose town is shown. ExpectTownOf waits for the game, while ExpectToStaySignedOut
 * waits and then demands silence. Errors from loadings that were cut short are expected, and
 * ExpectOnlyCutShortLoadings lets no others through.
 */
#include "journeys/player/Player.h"

namespace journeys {

namespace {

// Leaves the profile open, which the test that logs out builds on. The coins are read first, while
// the town's Hud is in view.
void ExpectTownOf(Player& player, const std::string& name, const std::string& coins) {
  player.WaitForTheGame();
  EXPECT_EQ(player.Read("Hud/Coins"), coins);
  player.Tap("Hud/Player");
  EXPECT_EQ(player.Read("Profile/Name"), name);
}

// Not a word to the backend in anybody's name, however long one waits.
void ExpectToStaySignedOut(Player& player) {
  player.WaitFor("Host/SignedOut");
  // Requests made before the logout took hold are legitimate, so counting begins only now. The 12
  // seconds give a late retry time to show itself.
  player.Servers().Requests().Forget();
  player.Wait(12s);
  EXPECT_TRUE(player.SeesNow("Host/SignedOut"));
  EXPECT_THAT(Target("Hud").FindAll(), testing::IsEmpty());
  EXPECT_THAT(player.Servers().Requests().With(), testing::IsEmpty());
}

// A call that loses its token on the way is logged, and so is a loading whose state has ended.
void ExpectOnlyCutShortLoadings(Player& player) {
  // An empty list passes too, as not every logout catches a loading.
  EXPECT_THAT(player.Game().TakeErrors(), testing::Each(testing::ContainsRegex("code 401|Disposed|Cancelled")));
}

}  // namespace

TEST(Login, OneLogsOutAndAnotherGetsTheirOwnTown) {
  Player player("settler");
  ExpectTownOf(player, "Sam", "4800");

  player.Tap("Profile/LogOut");
  ExpectToStaySignedOut(player);
  player.Tap(Text("Martha"));
  ExpectTownOf(player, "Martha", "186k");
  player.Picture("login/profile");
}

TEST(Login, AForcedLogoutHoldsAtAnyMomentOfTheStart) {
  Player player("settler");
  player.WaitForTheGame();
  int shown = player.CountRequests("READY_FOR_SHOW");
  // A frame later each time, until the town is there before the logout.
  for (int frames = 0; player.CountRequests("READY_FOR_SHOW") == shown; ++frames) {
    player.Host().SignIn("new");
    player.Wait(frames * Seconds(1.0f / 60));
    player.Host().ForceLogout();
    player.Wait(0.5s);
    ASSERT_THAT(Target("Hud").FindAll(), testing::IsEmpty()) << "after " << frames << " frames";
    ASSERT_TRUE(player.SeesNow("Host/SignedOut")) << "after " << frames << " frames";
  }
  ExpectToStaySignedOut(player);
  ExpectOnlyCutShortLoadings(player);

  player.Tap(Text("Martha"));
  ExpectTownOf(player, "Martha", "186k");
}

// The refresh fails once, so the error screen is up when the logout comes. It must give way to the
// signed-out screen, and the next player gets a start of their own.
TEST(Login, AForcedLogoutHoldsBehindAnErrorScreen) {
  Player player("settler");
  player.ExpectError("500");
  player.Servers().Break({.Route = "v1/tovnik/refresh", .Times = 1});
  player.WaitFor("Host/Error");

  player.Host().ForceLogout();
  ExpectToStaySignedOut(player);
  player.Tap(Text("Nina"));
  EXPECT_TRUE(player.Sees("Dialogue/Answer")) << "The architect greets her, and would never greet Sam";
}

TEST(Login, AnExpiredTokenIsRenewedAndTheTownReturns) {
  Player player("settler");
  player.WaitForTheGame();
  player.Servers().ExpireToken();
  // Changed while the player is away, so 5000 proves that the town was loaded with the new token,
  // where 4800 would be old data.
  player.Servers().Change({{"Wallet", {{"Coins", 5000}}}});

  player.LeaveFor(20min);
  player.WaitFor("Host/Loader");
  ExpectTownOf(player, "Sam", "5000");
  EXPECT_EQ(player.CountRequests("SHOW_ERROR"), 0);
  // The host was asked for its configuration just once, so the town came back without the whole
  // game starting over.
  EXPECT_EQ(player.CountRequests("CONFIGURATION"), 1);
  ExpectOnlyCutShortLoadings(player);
}

TEST(Login, ATokenThatExpiresDuringTheStartIsRenewedToo) {
  Player player("settler");
  player.WaitUntil("the game is told of the player",
                   [&] { return player.Servers().Requests().Count("tovnik/loaded"); });
  player.Servers().ExpireToken();

  ExpectTownOf(player, "Sam", "4800");
  EXPECT_EQ(player.CountRequests("SHOW_ERROR"), 0);
  // The 401 must be in the log, or the token would have expired too late to matter and the test
  // would prove nothing.
  EXPECT_THAT(player.Game().TakeErrors(), testing::Contains(testing::HasSubstr("401")));
}

}  // namespace journeys
