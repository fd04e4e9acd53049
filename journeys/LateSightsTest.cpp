/*
 * Lets models, news, animations and mining answers come late and checks that the town stays usable
 * meanwhile. Its tests go from a guided player's first steps to a settled player's pigeon, gauges
 * and stars. A place on the ground can be tapped only where the camera looks, so GoTo comes before
 * TapGround. The waits outlast the fault wherever the test asks what a late answer does.
 */
#include "engine/scene/World.h"
#include "engine/vector/VectorAnimationWidget.h"
#include "journeys/player/FirstSteps.h"
#include "journeys/player/Ground.h"
#include "journeys/player/Town.h"

namespace journeys {

namespace {

// The gauge and the star of the centre stand at the same spot, at heights of 1.5 and 5, so the
// height decides which is tapped. The next star is 36 away along x.
constexpr Vec3 GaugeOfCentre{15.9f, 1.5f, 15.9f}, StarOfCentre{15.9f, 5, 15.9f}, NextStar{-20.1f, 5, 15.9f};

}  // namespace

// The claim is lit while the bought thing's model is still to come. After 20 seconds the same
// button must still take the tap, which the reward's screen proves.
TEST(LateSights, ALateModelLeavesTheLitClaimInReach) {
  Player player("new", {.IsGuided = true});
  FirstSteps steps(player);
  steps.PlaceFirstDistrict();
  steps.OpenMiniGames();
  steps.BuyWhatComesLate();

  steps.Talk("level");
  steps.TapLitButton("profile");
  player.WaitFor("Profile/Claim");
  player.Wait(20s);
  steps.TapLitButton("claim");
  player.WaitFor("RewardObtain");
}

// The news needs 20 seconds, and until it is there the player must be able to use links and the
// town.
TEST(LateSights, NewsThatComeSlowlyDontBarTheTown) {
  Player player("settler", {.ShowsTownNews = true});
  player.Servers().Break(
      {.Route = "catalogs/customScreen/{version}/templates/*", .How = Fault::Kind::Slow, .Seconds = 20});
  player.WaitForTheGame();
  player.Host().SendDeepLink("solvarn://game/userScreen");
  player.Wait(6s);
  EXPECT_TRUE(player.SeesNow("Profile/Name")) << "Links wait in the same queue";
  player.Drag("Profile/Career", {0, -500});
  Seconds barred{};
  // Looks every half second until the news appears, for 40 seconds at the longest. A look counts
  // as barred only if the backplate is there and the shop button isn't: five such looks make 2.5
  // seconds and pass, six make 3 and fail.
  for (Seconds waited{}; waited < 40s && !player.SeesNow("CustomScreen/Button"); waited += 0.5s) {
    player.Wait(0.5s);
    if (player.SeesNow("Hud/Shop") || !player.SeesNow("Backplate")) continue;
    barred += 0.5s;
  }
  EXPECT_LT(barred, 3s);
}

// The first visit gets the pigeon's introduction out of the way. On the second the banner takes 12
// seconds, the player closes the pigeon before that, and the banner must not open over the town
// afterwards. The third visit shows that it isn't lost.
TEST(LateSights, ABannerThatComesSlowlyDoesntBarThePigeon) {
  Player player("settler");
  WaitForTheTown(player);
  GoTo(player, PigeonPerch);
  TapGround(player, PigeonPerch);
  player.Tap("PigeonOnboarding/Button");
  player.Tap("Pigeon/Close");
  WaitForTheTown(player);
  player.Servers().Break(
      {.Route = "catalogs/{id}/{version}/templates/*", .How = Fault::Kind::Slow, .Seconds = 12, .Times = 1});
  GoTo(player, PigeonPerch);
  TapGround(player, PigeonPerch);
  player.WaitFor("Pigeon/Close");
  player.Wait(1s);
  player.Tap("Pigeon/Close");
  player.Wait(1s);
  EXPECT_TRUE(player.SeesNow("Hud/Shop"));
  player.Wait(12s);
  EXPECT_TRUE(player.SeesNow("Hud/Shop"));
  GoTo(player, PigeonPerch);
  TapGround(player, PigeonPerch);
  player.WaitFor("PigeonBanner/Button");
}

TEST(LateSights, APigeonThatCouldNotBeFetchedAtFirstComesAllTheSame) {
  Player player("settler");
  WaitForTheTown(player);
  GoTo(player, PigeonPerch);
  // The first two requests fail and later ones go through, so the animation has to be asked for
  // again without the player's doing.
  player.Servers().Break({.Route = "Solvarn/Vector/*", .Times = 2});
  TapGround(player, PigeonPerch);
  player.Tap("PigeonOnboarding/Button");
  auto pigeon = The<World>().Find<VectorAnimationWidget>();
  // A small picture is enough, as only the loading is looked at.
  pigeon->RenderSize = {16, 16};
  player.WaitUntil("the pigeon is there", [&] { return pigeon->IsLoaded(); });
}

// The rewards take 12 seconds, so the tap comes before the card's contents are known, and the card
// must open nevertheless.
TEST(LateSights, AGaugeThatIsTappedEarlyShowsItsCard) {
  Player player("settler");
  player.Servers().Break(
      {.Route = "v1/district/{id}/mining/possible-rewards", .How = Fault::Kind::Slow, .Seconds = 12});
  player.WaitFor("Hud/Player");
  player.Wait(1s);
  GoTo(player, GaugeOfCentre);
  TapGround(player, GaugeOfCentre);
  player.Wait(3s);
  EXPECT_TRUE(player.Sees("Mining/Info"));
}

// The star's claim is still out when the player begins to place a purchase. Its answer comes after
// 15 seconds, within the wait of 20, and must not end the placing.
TEST(LateSights, ALateStarDoesNotThrowAwayWhatIsBeingPlaced) {
  Player player("settler");
  WaitForTheTown(player);
  GoTo(player, StarOfCentre);
  player.Servers().Break({.Route = "v1/district/{id}/mining", .How = Fault::Kind::Slow, .Seconds = 15, .Times = 1});
  TapGround(player, StarOfCentre);
  OpenOffer(player, 103);
  player.Tap("ShopCards/Buy");
  player.WaitFor("MapEditing/PickPlace/Header");
  player.Wait(20s);
  EXPECT_TRUE(player.SeesNow("MapEditing/PickPlace/Header"));
}

TEST(LateSights, TwoStarsThatAreTappedAtOnceCountOnce) {
  Player player("settler");
  WaitForTheTown(player);
  player.Servers().Break({.Route = "v1/district/{id}/mining", .How = Fault::Kind::Slow, .Seconds = 2, .Times = 2});
  // The camera goes halfway between the two, to x = -2.1, so that both stars can be tapped without
  // moving it.
  GoTo(player, (StarOfCentre + NextStar) / 2.0f);
  TapGround(player, StarOfCentre);
  player.Wait(0.3s);
  TapGround(player, NextStar);
  player.Wait(8s);
  // Both claims are out together, the second sent 0.3 seconds after the first. Each must be
  // reported once, and the coins shown must equal those the backend holds, so neither answer may
  // be added twice or overwrite the other.
  EXPECT_EQ(player.Messages().Count("mining_claimed_reward"), 2);
  EXPECT_EQ(player.Read("Hud/Coins"), std::to_string(Owned(player, "Coins")));
}

// As on a second device of the player's.
TEST(LateSights, ACardWhoseRewardIsGoneDoesNotKeepOfferingIt) {
  Player player("settler");
  WaitForTheTown(player);
  GoTo(player, GaugeOfCentre);
  TapGround(player, GaugeOfCentre);
  player.WaitFor("Mining/Claim");
  // Claims the reward at the backend behind the game's back, so the card still offers it when the
  // button is tapped.
  player.Servers().AskAsPlayer(HttpMethod::Post, "v1/district/1/mining");
  player.Tap("Mining/Claim");
  player.Wait(3s);
  EXPECT_FALSE(player.SeesNow("Mining/Claim"));
}

// The fault is set while the dialogue is open, because its end is what asks for the model. After 6
// of the 12 seconds the sign must be there.
TEST(LateSights, TheFirstDistrictsModelIsWaitedForWithASign) {
  Player player("new", {.IsGuided = true});
  player.WaitFor("Dialogue/Answer");
  player.Servers().Break(
      {.Route = "catalogs/{id}/{version}/templates/*", .How = Fault::Kind::Slow, .Seconds = 12, .Times = 1});
  FirstSteps(player).Talk("");
  player.Wait(6s);
  EXPECT_TRUE(player.SeesNow("WaitSign/Disc"));
  player.WaitFor("MapEditing/PickSpot/Header");
}

TEST(LateSights, WhoCantPayForTheFirstBuildingIsLeftAWayToEarn) {
  Player player("new", {.IsGuided = true});
  player.Servers().Change({{"Onboarding", {{"Step", "place_mission"}}}, {"Wallet", {{"Coins", 10}}}});
  // The second round repeats everything after a restart, since the way to the mini games must be
  // open in a newly loaded town too. Ten coins don't pay for the building.
  for (int town = 0; town < 2; ++town) {
    FirstSteps steps(player);
    steps.Talk("mission");
    player.Tap("MissionsDetails/Button");
    steps.TapLitButton("shop");
    player.WaitFor("ShopCards/Offer/Card");
    player.Wait(1s);
    player.Drag("ShopCards/Offer/Card", {0, -500});
    if (town == 0) steps.DismissMovingSheet();
    player.Wait(8s);
    EXPECT_TRUE(player.SeesNow("Hud/MiniGames/Button")) << "town " << town;
    if (town == 0) player.Restart();
  }
}

}  // namespace journeys
