/*
 * Covers what the host app does to the town: a review prompt, a change of player, a forced logout
 * and a return with an expired token. After a change of player the town loads again, and what the
 * game kept for the last one must be gone or replaced.
 */
#include "engine/files/Preferences.h"
#include "game/config/game/GameConfig.h"
#include "game/legacy/partners/subscription/TovnikGlintraSubscriptionEvent.h"
#include "journeys/player/RegionMap.h"

namespace journeys {

TEST(RegionMapHost, AsksForAReviewOnceThePlayerHasComeFar) {
  Player player("settler", {.IsRegionMap = true});
  The<Preferences>().Set("ReviewRequestFirst", std::string("Ready"));
  WaitForTheRegionMap(player);
  // Checked as soon as the map is up, since the prompt is due later.
  EXPECT_FALSE(player.SeesNow("Host/Prompt")) << "the main menu comes first";
  player.WaitFor("Host/Prompt");
  player.Picture("region-map/review");
  player.Tap("Prompt/No");
  player.WaitUntilGone("Host/Prompt");
  EXPECT_EQ(The<Preferences>().Text("ReviewRequestFirst"), "Completed");
}

TEST(RegionMapHost, BringsAnotherPlayerWhileTheTownIsThere) {
  Player player("settler", {.IsRegionMap = true});
  // Asks whether the key exists, whatever its value, since a stored no counts as knowing too.
  auto knowsOfSubscription = [] {
    return The<Preferences>().Has(legacy::TovnikGlintraSubscriptionEvent::TemporaryGlintraActivatedKey);
  };
  WaitForTheRegionMap(player);
  player.WaitUntil("the device knows whether the player has subscribed", knowsOfSubscription);
  player.Host().SignIn("mayor");
  player.WaitFor("GlobalUI/Loading");
  player.WaitUntil("it has forgotten that", std::not_fn(knowsOfSubscription));
  WaitForTheRegionMap(player);
  EXPECT_EQ(player.Host().Player(), "mayor");
}

TEST(RegionMapHost, BringsAnotherPlayerWhileTheTownIsOnItsWay) {
  // Three moments after the start, each with a Player of its own, so the sign-in cuts in at
  // different stages of loading.
  for (auto wait : {0.1s, 0.7s, 1.3s}) {
    SCOPED_TRACE(wait.count());
    Player player("settler", {.IsRegionMap = true});
    player.Wait(wait);
    player.Host().SignIn("mayor");
    player.Wait(3s);
    WaitForTheRegionMap(player);
    // The id the servers give for the present player must be the one in the game's config, or the
    // game would still be running as the settler.
    std::string id = player.Servers().AskAsPlayer(HttpMethod::Get, "v1/user")["id"];
    EXPECT_EQ(config::GameConfig::Instance()->UserConfig.Uid, id);
  }
}

TEST(RegionMapHost, EndsTheSessionAndLetsThePlayerInAgain) {
  Player player("settler", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  player.Host().ForceLogout();
  player.Tap("RotationToken/Button");
  SignInAs(player, "Sam");
  WaitForTheRegionMap(player);
  EXPECT_EQ(player.Host().Player(), "settler");
}

TEST(RegionMapHost, WhoComesBackWithAnExpiredTokenIsToldSo) {
  Player player("settler", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  player.Servers().ExpireToken();
  player.LeaveFor(20s);
  player.WaitFor("RotationToken/Button");
}

}  // namespace journeys
