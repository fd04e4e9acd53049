#include "engine/files/Preferences.h"
#include "engine/frame/Clock.h"
#include "journeys/player/RegionMap.h"

namespace journeys {

namespace {

constexpr auto TryAgain = "CommonError/Button";

Player::Setup OlderTown() { return {.IsRegionMap = true}; }

// The addresses that the game asks the backend for, each once and without what is particular to a call.
std::vector<std::string> AskedRoutes(Player& player) {
  std::vector<std::string> routes;
  for (auto& line : player.Servers().Requests().With()) {
    // "GET /v1/user -> 200 {...}"
    auto start = line.find('/') + 1;
    auto route = line.substr(start, line.find_first_of(" ?", start) - start);
    if (std::ranges::count(routes, route) == 0) routes.push_back(route);
  }
  return routes;
}

}  // namespace

TEST(RegionMapStart, TheTownIsThereBeforeAnybodyWonders) {
  Player player("settler", OlderTown());
  player.WaitFor("GlobalUI/Loading");
  player.Picture("region-map/clouds");
  WaitForTheRegionMap(player);
  player.Picture("region-map/town");

  player.Restart();
  WaitForTheRegionMap(player);
  EXPECT_LE(The<Clock>().RealTime(), 2.5);
}

TEST(RegionMapStart, WhoLogsOutMeetsAWelcomeAndAnotherGoesIn) {
  Player player("settler", OlderTown());
  WaitForTheRegionMap(player);
  LogOutOfTheRegionMap(player);
  player.Picture("region-map/welcome");

  player.Tap("Welcome/Button");
  player.Tap("SignedOut/Close");
  // Whoever closes the list hasn't changed their mind about the town.
  player.Tap(Text("Martha").In("SignedOut"));
  WaitForTheRegionMap(player);
  EXPECT_EQ(player.Host().Player(), "mayor");
}

TEST(RegionMapStart, TheTownIsFreshForWhoComesBack) {
  Player player("settler", OlderTown());
  WaitForTheRegionMap(player);
  for (auto away : {10s, 60s}) {
    player.LeaveFor(away);
    player.Wait(1s);
    EXPECT_FALSE(player.SeesNow("GlobalUI/Loading"));
  }
  player.LeaveFor(6min);
  player.WaitFor("GlobalUI/Loading");
  WaitForTheRegionMap(player);
}

TEST(RegionMapStart, EachRequestMayFailOnce) {
  Player player("settler", OlderTown());
  WaitForTheRegionMap(player);
  for (auto& route : AskedRoutes(player)) {
    SCOPED_TRACE(route);
    player.Servers().Break({.Route = route});
    player.Restart();
    auto hasArrived = [&] { return !player.SeesNow("GlobalUI/Loading"); };
    player.WaitUntil("it goes on or says why not", [&] { return hasArrived() || player.SeesNow(TryAgain); });
    player.Servers().Repair();
    if (player.SeesNow(TryAgain)) player.Tap(TryAgain);
    WaitForTheRegionMap(player);
    player.Game().TakeErrors();
  }
}

TEST(RegionMapStart, TwentyTownsAndTenPlayersLeaveNothingBehind) {
  Player player("settler", OlderTown());
  WaitForTheRegionMap(player);
  for (int town = 0; town < 20; ++town) ReloadTheRegionMap(player);
  for (int change = 0; change < 10; ++change) {
    LogOutOfTheRegionMap(player);
    SignInAs(player, change % 2 ? "Sam" : "Martha");
    WaitForTheRegionMap(player);
  }
}

}  // namespace journeys
