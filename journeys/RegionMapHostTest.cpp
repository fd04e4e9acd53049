#include "engine/files/Preferences.h"
#include "journeys/player/RegionMap.h"

namespace journeys {

TEST(RegionMapHost, AsksForAReviewOnceThePlayerHasComeFar) {
  Player player("settler", {.IsRegionMap = true});
  The<Preferences>().Set("ReviewRequestFirst", std::string("Ready"));
  WaitForTheRegionMap(player);
  EXPECT_FALSE(player.SeesNow("Host/Prompt")) << "the main menu comes first";
  player.WaitFor("Host/Prompt");
  player.Picture("region-map/review");
  player.Tap("Prompt/No");
  player.WaitUntilGone("Host/Prompt");
  EXPECT_EQ(The<Preferences>().Text("ReviewRequestFirst"), "Completed");
}

TEST(RegionMapHost, BringsAnotherPlayerWhileTheTownIsThere) {
  Player player("settler", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  player.Host().SignIn("mayor");
  player.WaitFor("GlobalUI/Loading");
  WaitForTheRegionMap(player);
  EXPECT_EQ(player.Host().Player(), "mayor");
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

}  // namespace journeys
