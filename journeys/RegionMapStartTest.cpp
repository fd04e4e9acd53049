/*
 * Starts the region map under slow, silent, failing and refusing servers, and through logouts,
 * absences and a lost network, and checks that the player reaches the town or is told why not. The
 * clouds, GlobalUI/Loading, are the sign that the town isn't there yet. Faults are set on the
 * player's servers and lifted with Repair, while Restart and ReloadTheRegionMap bring the town up
 * anew with the same Player.
 */
#include "engine/files/Preferences.h"
#include "engine/frame/Clock.h"
#include "engine/net/Network.h"
#include "engine/streams/MessageBroker.h"
#include "game/api/errors/ErrorHandler.h"
#include "game/config/game/GameConfig.h"
#include "game/legacy/config/urls/TovnikUrlsEntity.h"
#include "game/legacy/partners/subscription/TovnikGlintraSubscriptionEvent.h"
#include "game/legacy/puzzle/PuzzleStatics.h"
#include "game/legacy/root/ReloadMessage.h"
#include "journeys/player/RegionMap.h"

namespace journeys {

namespace {

constexpr auto TryAgain = "CommonError/Button";

Player::Setup OlderTown() { return {.IsRegionMap = true}; }

// From the next start on.
void DrawErrorsOnHost(Player& player) {
  // The setting is written before the restart because the game has to find it there when it
  // starts.
  The<Preferences>().Set("NativeErrorScreens", 1);
  player.Restart();
}

// What the game has asked of its servers: "v1/user", and "catalogs/main/*" for all of a catalog.
std::set<std::string> AskedRoutes(Player& player) {
  std::set<std::string> routes;
  for (auto& line : player.Servers().Requests().With()) {
    // "GET /v1/user?id=5 -> 200 {...}"
    auto start = line.find('/') + 1;
    // In the line above, the first slash is at 4, so start is 5 and the route runs up to the
    // question mark: "v1/user".
    auto route = line.substr(start, line.find_first_of(" ?", start) - start);
    if (route.starts_with("catalogs/")) route = route.substr(0, route.find('/', 9)) + "/*";
    routes.insert(route);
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

TEST(RegionMapStart, ATextureThatNeverComesHoldsNobodyInTheClouds) {
  Player player("settler", OlderTown());
  // These files get no answer at all, rather than an error, so the start must stop waiting for
  // them by itself.
  player.Servers().Break({.Route = "catalogs/main/{version}/map/*", .How = Fault::Kind::Silence});
  WaitForTheRegionMap(player);
  EXPECT_LE(The<Clock>().RealTime(), 8);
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
  // The name picked from the list belongs to "mayor", so this shows that the account has really
  // changed from "settler".
  EXPECT_EQ(player.Host().Player(), "mayor");
}

TEST(RegionMapStart, AVersionThatMayNotRunSaysWhy) {
  // Each case has the servers' answer, the screen it must bring and the words to be read there. In
  // the second the words come from the answer itself.
  const std::tuple<Json, const char*, const char*> cases[] = {
      {{{"isVersionAllowed", false}}, "UpdateRequired", "Time for an update"},
      {{{"migrationType", "Force"}, {"updateAppHeader", "Off we go"}}, "AppMigrated", "Off we go"},
  };
  for (auto& [answer, screen, words] : cases) {
    Player player("settler", OlderTown());
    player.Servers().ChangeVersion(answer);
    player.WaitFor(Text(words).In(screen));
    player.Picture(std::string("region-map/") + screen);

    DrawErrorsOnHost(player);
    player.Tap("Host/Error/Button");
    // It leads to where the game is to be had, and back.
    player.Tap("Host/Page/Close");
    player.WaitFor("Host/Error");
  }
}

TEST(RegionMapStart, WhereTheTownHasntOpenedOneReadsThatBeforeTheWelcome) {
  Player player("settler", OlderTown());
  player.Servers().ChangeVersion({{"isRegionAllowed", false}});
  WaitForTheRegionMap(player);
  // The town opens in spite of the refused region; it is the logout that brings the refusal up,
  // ahead of the welcome.
  The<MessageBroker>().Publish(legacy::ReloadMessage{.LogOut = true});
  player.WaitFor("ForbiddenLocation");
  player.Picture("region-map/ForbiddenLocation");
  player.Tap("ForbiddenLocation/Button");
  player.WaitFor("Welcome/Button");

  // The same again with errors drawn by the host. The restart leads back into the town, so the
  // player has to be logged out once more.
  DrawErrorsOnHost(player);
  WaitForTheRegionMap(player);
  The<MessageBroker>().Publish(legacy::ReloadMessage{.LogOut = true});
  player.Tap("Host/Error/Button");
  player.WaitFor("Welcome/Button");
}

TEST(RegionMapStart, AnUnknownUserSignsInAnewAndIsntTakenForTheSame) {
  Player player("settler", OlderTown());
  WaitForTheRegionMap(player);
  auto subscription = legacy::TovnikGlintraSubscriptionEvent::TemporaryGlintraActivatedKey;
  // The key has to be there first, or its absence after the error would prove nothing.
  player.WaitUntil("the device knows whether the player has subscribed",
                   [=] { return The<Preferences>().Has(subscription); });
  The<api::ErrorHandler>().RaiseError(api::ErrorType::AuthError);
  player.WaitFor("Welcome/Button");
  EXPECT_FALSE(The<Preferences>().Has(subscription));
  SignInAs(player, "Martha");
  WaitForTheRegionMap(player);
  EXPECT_EQ(player.Host().Player(), "mayor");
}

TEST(RegionMapStart, ASessionMayEndAtAnyMoment) {
  constexpr auto SessionEnded = "RotationToken/Button";
  Player player("settler", OlderTown());
  // Later each time, until the town is there before that.
  bool hasArrived = false;
  // The waits are 2, 11, 20 frames and so on, at 60 to the second: about 0.03, 0.18 and 0.33
  // seconds after the start.
  for (int frames = 2; !hasArrived; frames += 9) {
    SCOPED_TRACE(frames);
    player.Wait(frames * Seconds(1.0f / 60));
    // Read before the logout is forced, so the round in which the town was already there is still
    // played to its end, and is the last.
    hasArrived = !player.SeesNow("GlobalUI/Loading");
    player.Host().ForceLogout();
    // The logout may show as the welcome itself or as a notice that has to be tapped away first.
    player.WaitUntil("it is noticed", [&] { return player.SeesNow("Welcome") || player.SeesNow(SessionEnded); });
    if (player.SeesNow(SessionEnded)) player.Tap(SessionEnded);
    player.WaitFor("Welcome/Button");
    player.Restart();
  }
}

TEST(RegionMapStart, TheTownIsFreshForWhoComesBack) {
  Player player("settler", OlderTown());
  WaitForTheRegionMap(player);
  for (auto away : {10s, 60s}) {
    player.LeaveFor(away);
    // Gives the clouds a moment to appear before they are ruled out.
    player.Wait(1s);
    EXPECT_FALSE(player.SeesNow("GlobalUI/Loading"));
  }
  // After 60 seconds the town was kept; after six minutes it has to be loaded anew.
  player.LeaveFor(6min);
  player.WaitFor("GlobalUI/Loading");
  WaitForTheRegionMap(player);
}

TEST(RegionMapStart, EachRequestMayFailOnce) {
  Player player("settler", OlderTown());
  WaitForTheRegionMap(player);
  // The routes are gathered once, from the first good start. What the later, broken starts ask for
  // isn't added.
  for (auto& route : AskedRoutes(player)) {
    SCOPED_TRACE(route);
    player.Servers().Break({.Route = route});
    player.Restart();
    // The clouds must have been seen first; otherwise hasArrived would be true before the loading
    // had begun.
    player.WaitFor("GlobalUI/Loading");
    auto hasArrived = [&] { return !player.SeesNow("GlobalUI/Loading"); };
    player.WaitUntil("it goes on or says why not", [&] { return hasArrived() || player.SeesNow(TryAgain); });
    player.Servers().Repair();
    if (player.SeesNow(TryAgain)) player.Tap(TryAgain);
    WaitForTheRegionMap(player);
    player.WaitFor(Text("8").In("MainMenu/User"));
    player.WaitUntil("their buildings are there", [] { return !Target("bakery").FindAll().empty(); });
    // The failed request may leave errors behind, and taking them here keeps them from being laid
    // to the next route.
    player.Game().TakeErrors();
  }
}

TEST(RegionMapStart, WhatTheTownAsksByItselfComesAlsoAfterAnOutage) {
  Player player("collector", OlderTown());
  player.Servers().Change(
      {{"Account", {{"HasGlintra", true}}},
       {"Promocodes",
        {{"Codes", {{{"Service", "PANTRIX"}, {"Code", "TOWN-FUN"}, {"Expires", "2025-06-20T00:00:00Z"}}}}}}});
  WaitForTheRegionMap(player);
  player.Restart();
  // Broken only after the restart, so these routes fail while the town comes up a second time.
  for (auto* route : {"v1/tovnik/*", "v1/seasonal-events/*", "v1/collectibles/*", "v1/pinatas/*", "v1/pinatas",
                      "v1/promocodes", "v1/glintra-daily/*", "v1/user/invite-code"}) {
    player.Servers().Break({.Route = route, .Status = 503});
  }
  WaitForTheRegionMap(player);
  player.Wait(5s);
  // Shows that the outage is felt. Without this the wait for the same button after the repair
  // would prove little.
  EXPECT_TRUE(Target("MainMenu/munchet").FindAll().empty());
  player.Servers().Repair();
  // These pages open one after another over the town and are closed in this order.
  for (auto* button : {"PuzzleTutorial/Primary", "QuestsOpened/Primary", "DailyQuests/Close"}) player.Tap(button);
  for (auto* button : {"MainMenu/munchet", "MainMenu/PromoCodes", "MainMenu/Daily"}) player.WaitFor(button);
  player.WaitUntil("somebody has a piece of a picture",
                   [] { return The<legacy::PuzzleStatics>().IsPieceAvailable->Value(); });
  EXPECT_NE(config::GameConfig::Instance()->InviteCodeOwn, "");
}

TEST(RegionMapStart, ASilentBackendIsGivenUpWhilePlayersStillWait) {
  Player player("settler", OlderTown());
  player.Servers().Break({.Route = "v1/main-screen", .How = Fault::Kind::Silence});
  player.Wait(30s);
  EXPECT_TRUE(player.SeesNow(TryAgain));
  player.Servers().Repair();
  player.Tap(TryAgain);
  WaitForTheRegionMap(player);

  // The town can do without a player's toggles.
  player.Servers().Break({.Route = "v2/app/version-info", .How = Fault::Kind::Silence});
  // The fault stays in place during the reload, so the town has to come up without that answer.
  ReloadTheRegionMap(player);
}

TEST(RegionMapStart, GoesOnByItselfWhenTheNetworkIsBack) {
  Player player("settler", OlderTown());
  The<Network>().SetOffline(true);
  player.WaitFor(Text("No connection"));
  player.Picture("region-map/offline");
  The<Network>().SetOffline(false);
  // Nothing is tapped here: the return of the network alone must carry the start on.
  WaitForTheRegionMap(player);
  player.WaitUntilGone("CommonError");
}

TEST(RegionMapStart, TwentyTownsAndTenPlayersLeaveNothingBehind) {
  Player player("settler", OlderTown());
  WaitForTheRegionMap(player);
  for (int town = 0; town < 20; ++town) ReloadTheRegionMap(player);
  // The pattern must match the whole address and allows one question mark. An address that gained
  // another "?version=" with each reload would fail after the first of the twenty.
  EXPECT_THAT(legacy::TovnikUrlsEntity::Urls()->FeedbackUrl, testing::MatchesRegex("[^?]*[?]version=[^?]*"));
  for (int change = 0; change < 10; ++change) {
    LogOutOfTheRegionMap(player);
    // Even rounds sign in one player and odd rounds the other, so each round of the loop follows
    // somebody else's.
    SignInAs(player, change % 2 ? "Sam" : "Martha");
    WaitForTheRegionMap(player);
  }
}

}  // namespace journeys
