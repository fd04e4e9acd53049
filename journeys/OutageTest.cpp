/*
 * Puts the game through failing calls, a killed backend and a lost network, and counts through the
 * recorded SHOW_ERROR requests how often the error is shown. Each test brings the trouble at a
 * chosen moment, lets game time pass with Wait, ends the trouble and then looks at the count,
 * which adds up over the whole life of a player. The first tests expect an error because the
 * player is kept from the town. The last two expect none, since there the failing calls come while
 * the town is already open or after a tap has taken effect.
 */
#include "engine/net/Network.h"
#include "journeys/player/Ground.h"
#include "journeys/player/Town.h"

namespace journeys {

namespace {

// Kills the backend while the town waits for its answers.
void OutliveTheBackend(Player& player) {
  // Eight seconds of delay keep both calls unanswered until Kill comes. With quick answers the
  // backend could die while nothing is pending.
  player.Servers().Break({.Route = "v1/main-screen", .How = Fault::Kind::Slow, .Seconds = 8});
  player.Servers().Break({.Route = "v1/user/glintra-info", .How = Fault::Kind::Slow, .Seconds = 8});
  player.WaitUntil("calls are under way", [&] { return player.Servers().Requests().Count("GET /v1/main-screen"); });
  player.Servers().Kill();

  player.WaitFor(Text("Something went wrong"));
  // The count is taken 15 seconds after the error has appeared, so that a second report, such as
  // one from the other pending call, would still be noticed.
  player.Wait(15s);
  EXPECT_EQ(player.CountRequests("SHOW_ERROR"), 1);

  // The backend is still dead, so this tap must bring another error. The wait looks at the count,
  // as the text alone could be that of the first error.
  player.Tap("Host/Error/Button");
  player.WaitUntil("the error is shown again", [&] { return player.CountRequests("SHOW_ERROR") == 2; });

  // Revive has to come before the tap, or the tap would raise the count to 3 and the check for 2
  // below would fail.
  player.Servers().Revive();
  player.Tap("Host/Error/Button");
  player.WaitForTheGame();
  EXPECT_EQ(player.Read("Hud/Coins"), "4800");
  EXPECT_EQ(player.CountRequests("SHOW_ERROR"), 2);
  // Errors in the log are expected after an outage, so only null references are ruled out. An
  // empty list passes as well.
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

  // An absence of 8 seconds has to pass unnoticed, while the 12 seconds further down have to bring
  // the error, so the limit lies between the two. The second wait gives a late error time to show
  // itself before the count.
  The<Network>().SetOffline(true);
  player.Wait(8s);
  The<Network>().SetOffline(false);
  player.Wait(8s);
  EXPECT_EQ(player.CountRequests("SHOW_ERROR"), 0);

  The<Network>().SetOffline(true);
  player.Wait(12s);
  EXPECT_TRUE(player.SeesNow(Text("Бірдеңе дұрыс болмады")));
  player.Picture("login/error");

  // The network returns before the tap, so the game can load and the count stays at the one error
  // of the long absence.
  The<Network>().SetOffline(false);
  player.Tap("Host/Error/Button");
  player.WaitForTheGame();
  player.Tap("Hud/Player");
  EXPECT_TRUE(player.Sees(Text("Самат")));
  EXPECT_EQ(player.CountRequests("SHOW_ERROR"), 1);
}

TEST(Outage, CoversNoNewsForGood) {
  Player player("settler", {.ShowsTownNews = true});
  player.WaitFor("CustomScreen/Button");
  The<Network>().SetOffline(true);
  player.WaitFor("Host/Error");
  The<Network>().SetOffline(false);
  player.Tap("Host/Error/Button");
  // This is the button that was waited for at the start. It is tapped only now, after the error
  // has come and gone.
  player.Tap("CustomScreen/Button");
}

// Such as points that may have come from elsewhere, a new day, and whatever an absence has brought.
TEST(Outage, DoesNotComeForWhatNobodyWaitsFor) {
  Player player("settler");
  player.WaitForTheGame();
  // The routes are broken only once the game is up, so that its start is not disturbed and the
  // failures meet a player who is already in the town.
  for (auto route : {"v1/user/glintra-info", "v1/everyday-reward"}) player.Servers().Break({.Route = route});
  player.LeaveFor(2min);
  OpenMissionList(player);
  player.Tap("BackButton/Button");
  player.Wait(5s);
  EXPECT_TRUE(player.SeesNow("Hud/Shop"));
  EXPECT_EQ(player.CountRequests("SHOW_ERROR"), 0);

  player.Servers().Break({.Route = "v1/user/glintra-info", .Status = 401});
  player.LeaveFor(2min);
  player.WaitUntil("the player is renewed", [&] { return player.CountRequests("USER_UPDATE") == 1; });
  // Repair waits until the renewal has been asked for. Done earlier, it could take the 401 away
  // before the game has met it.
  player.Servers().Repair();
  player.WaitForTheGame();
  EXPECT_EQ(player.CountRequests("SHOW_ERROR"), 0);
  // Each error has to name one of the two broken routes, so a failure anywhere else still fails
  // the test.
  EXPECT_THAT(player.Game().TakeErrors(), testing::Each(testing::ContainsRegex("glintra-info|everyday-reward")));

  player.Wait(5s);
  player.Servers().Break({.Route = "*", .Status = 503});
  // The coins are given while calls fail, so the sum of 4800 + 200 = 5000 can reach the Hud only
  // after Repair. No tap helps it along: the game has to catch up by itself.
  player.Servers().Give({{"Coins", 200}});
  player.LeaveFor(2min);
  player.Wait(5s);
  player.Servers().Repair();
  player.WaitFor(Text("5000").In("Hud/Coins"));
  EXPECT_EQ(player.CountRequests("SHOW_ERROR"), 0);
  player.Game().TakeErrors();
}

TEST(Outage, CoversNothingThatHasWorked) {
  constexpr Vec3 CentreStar{15.9f, 5, 15.9f};
  Player player("settler");
  player.WaitFor("Hud/Player");
  GoTo(player, CentreStar);
  TapGround(player, CentreStar);
  // The tap gets a second to take effect before everything breaks. The failures then meet only
  // what comes after it.
  player.Wait(1s);
  player.Servers().Break({.Route = "*", .Status = 503});
  player.Wait(8s);
  player.Servers().Repair();
  player.WaitFor("Hud/Player");
  EXPECT_EQ(player.CountRequests("SHOW_ERROR"), 0) << "as they had the star";

  OpenCard(player, "ice-cream");
  // The fault is set for 2 times, so no Repair follows it here, unlike above.
  player.Servers().Break({.Route = "v1/map/districts/construction-completions", .Times = 2});
  player.Tap("MapItem/Bin");
  player.Tap("MapItem/Sell");
  player.Wait(8s);
  EXPECT_EQ(player.CountRequests("SHOW_ERROR"), 0) << "as it was sold";

  player.Servers().Change({{"Career", {{"ClaimedUpTo", 7}}}});
  player.Restart();
  player.Tap("Hud/Player");
  player.WaitFor("Profile/Claim");
  // The menu is broken only after its claim button is there, as the profile has to load before the
  // reward can be taken.
  player.Servers().Break({.Route = "v1/user/menu", .Times = 2});
  player.Tap("Profile/Claim");
  player.Wait(8s);
  EXPECT_EQ(player.CountRequests("SHOW_ERROR"), 0) << "as they had the reward";
  player.Game().TakeErrors();
}

}  // namespace journeys
