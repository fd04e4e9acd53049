/*
 * Visits the trader on the region map and checks what an exchange costs, when the ship is there
 * and what happens when coins or the backend are lacking. VisitTheTrader goes from the start of
 * the game to the tap on Trade, and each test goes on from the page that follows. Balances are
 * read from the servers' state through Kept, so they tell what was really booked and not what the
 * screen shows.
 */
#include "engine/draw/Screen.h"
#include "engine/frame/Calendar.h"
#include "game/legacy/camera/FocusControl.h"
#include "journeys/player/RegionMap.h"

namespace journeys {

namespace {

int Kept(Player& player, const char* currency) { return player.Servers().State()["Wallet"][currency]; }

// From the town to what the trader says to an exchange.
void VisitTheTrader(Player& player) {
  WaitForTheRegionMap(player);
  WaitForState(player, "main_screen_idle");
  auto& ship = Target("Bay/trader").FindAll().at(0)->GetTransform();
  The<legacy::FocusControl>().FocusOnSpot(&ship, 420, 0.3f);
  player.Wait(1s);
  player.Picture("region-map/ship");
  player.Tap("MainMenu/trader/Face");
  player.WaitFor("Trader/Trade");
  player.Wait(1s);
  // The width is part of the name, so the runs at 320 and 1280 don't overwrite each other's
  // picture.
  player.Picture(fmt::format("region-map/trader-{}", The<Screen>().Size().x));
  player.Tap("Trader/Trade");
}

}  // namespace

TEST(RegionMapTrader, TakesCoinsForPoints) {
  Player player("mayor", {.IsRegionMap = true});
  // Noted before the visit, as the checks below compare with what the player had at first.
  int coins = Kept(player, "Coins"), points = Kept(player, "Points");
  VisitTheTrader(player);
  player.WaitFor("TraderExchange/Deal/Primary");
  player.Wait(1s);
  player.Picture("region-map/exchange");
  player.Tap("TraderExchange/Deal/Primary");
  player.Wait(2s);
  player.Picture("region-map/exchange-claim");
  WaitForState(player, "main_screen_idle");
  // The first offer takes 300 coins and gives 8 points.
  EXPECT_EQ(Kept(player, "Coins"), coins - 300);
  EXPECT_EQ(Kept(player, "Points"), points + 8);

  // What is left is the next offer, and saying no leads back to it.
  player.Tap("MainMenu/trader/Face");
  player.Tap("Trader/Trade");
  player.WaitFor(Text("800").In("TraderExchange"));
  player.Tap("TraderExchange/Deal/NoDeal");
  player.WaitFor("Trader/Trade");
  player.Tap("Trader/Header/Close");
  WaitForState(player, "main_screen_idle");
  // Still only the first 300 are gone: declining the offer of 800 cost nothing.
  EXPECT_EQ(Kept(player, "Coins"), coins - 300);

  // The ship can be tapped as well as the button; a host page then has to be closed before the
  // trader.
  player.Tap("seller_ship");
  player.Tap("Host/Page/Close");
  player.Tap("Trader/Header/Close");
  WaitForState(player, "main_screen_idle");
}

TEST(RegionMapTrader, ComesAndGoesWithTheirSeasonWhileThePlayerLooksOn) {
  Player player("settler", {.IsRegionMap = true});
  auto isThere = [] { return !Target("seller_ship").FindAll().empty(); };
  // Their season ends in a week, and a week later the next one begins.
  for (auto [day, comes] : {std::pair(19, false), {26, true}}) {
    // Restart takes a span, so the wanted moment has the present one subtracted from it. For 19
    // this leads to 23:59 UTC on the 18th of June, and the minute waited below crosses midnight.
    player.Restart(std::chrono::sys_days(2025y / 6 / day) - 1min - The<Calendar>().UtcNow());
    WaitForTheRegionMap(player);
    // Before midnight it must be the other way round: the ship is still there on the eve of the
    // 19th and not yet there on the eve of the 26th.
    EXPECT_NE(isThere(), comes);
    player.Wait(1min);
    EXPECT_EQ(isThere(), comes);
  }
}

TEST(RegionMapTrader, ComesWithTheirShipToANewcomerOnTheSecondLevel) {
  Player player("new", {.IsRegionMap = true});
  auto isThere = [] { return !Target("seller_ship").FindAll().empty(); };
  WaitForTheRegionMap(player);
  player.Wait(3s);
  EXPECT_FALSE(isThere());
  player.Servers().Give({{"Experience", 50}});
  // The experience is given on the servers' side; the player meets its effect on coming back from
  // a short absence.
  player.LeaveFor(1s);
  player.Tap("SeasonOpens/Primary");
  WaitForState(player, "main_screen_idle");
  player.Wait(1s);
  player.Picture("region-map/trader-comes");
  EXPECT_TRUE(isThere());
}

TEST(RegionMapTrader, SendsWhoHasTooFewCoinsToTheGames) {
  Player player("mayor", {.Screen = {320, 568}, .IsRegionMap = true});
  // One coin less than the first offer takes.
  player.Servers().Change({{"Wallet", {{"Coins", 299}}}});
  VisitTheTrader(player);
  player.WaitFor("TraderExchange/TooFew/Primary");
  player.Wait(1s);
  player.Picture("region-map/exchange-too-few");
  player.Tap("TraderExchange/TooFew/Primary");
  player.WaitFor("Games/List");
  player.Wait(1s);
  player.Tap("CloseButton/Plate");
  WaitForState(player, "main_screen_idle");
}

TEST(RegionMapTrader, CostsNothingWhenTheBackendFails) {
  Player player("mayor", {.Screen = {1280, 720}, .IsRegionMap = true});
  int coins = Kept(player, "Coins");
  VisitTheTrader(player);
  player.WaitFor("TraderExchange/Deal/Primary");
  // Broken only once the deal is on show, so the offers arrive and it is the exchange itself that
  // fails.
  player.Servers().Break({.Route = "v1/exchange/*"});
  player.Tap("TraderExchange/Deal/Primary");
  player.WaitFor("TraderExchange/Failed/Primary");
  player.Wait(1s);
  player.Picture("region-map/exchange-failed");
  player.Tap("TraderExchange/Failed/Primary");
  WaitForState(player, "main_screen_idle");
  EXPECT_EQ(Kept(player, "Coins"), coins);
}

TEST(RegionMapTrader, HasOffersThoughTheBackendFailsAtFirst) {
  Player player("mayor", {.IsRegionMap = true});
  // The first two requests fail and a third is answered. The offer must appear without a restart
  // or a tap on any retry.
  player.Servers().Break({.Route = "v1/exchange/offers", .Times = 2});
  WaitForTheRegionMap(player);
  player.Tap("MainMenu/trader/Face");
  player.WaitFor(Text("See the offer"));
}

TEST(RegionMapTrader, OffersNothingAnewThatWasExchangedInATunnel) {
  Player player("mayor", {.IsRegionMap = true});
  VisitTheTrader(player);
  player.WaitFor("TraderExchange/Deal/Primary");
  player.Servers().Break({.Route = "v1/*", .How = Fault::Kind::Slow, .Seconds = 100});
  player.Tap("TraderExchange/Deal/Primary");
  // The answer takes 100 seconds, so after 80 the game can't have heard it and must already have
  // given up.
  player.Wait(80s);
  player.Tap("TraderExchange/Failed/Primary");
  player.Servers().Repair();
  player.Tap("MainMenu/trader/Face");
  player.WaitFor("Trader/Trade");
  player.Wait(1s);
  player.Picture("region-map/trader-unheard");
  player.Tap(Text("See the offer"));
  // The offer is the one after the 300 coins, so the exchange counts as made although the player
  // was told that it failed.
  player.WaitFor(Text("800").In("TraderExchange"));
}

}  // namespace journeys
