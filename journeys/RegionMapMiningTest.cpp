/*
 * Plays the region map as a player who taps mining stars, with a backend that answers and with one
 * that fails, and follows a partner's star to its news. Each test makes its own Player, reaches
 * the stars through ArriveAmongStars, and compares values taken before the taps with those read
 * later. The checks depend on the clock: some hold right after a tap, others only once a wait has
 * passed.
 */
#include "engine/scene/World.h"
#include "engine/sound/SoundEmitter.h"
#include "game/legacy/camera/FocusControl.h"
#include "game/legacy/mining/MiningStarView.h"
#include "journeys/player/RegionMap.h"
#include "journeys/player/Town.h"

namespace journeys {

namespace {

size_t MiningStarsShown() { return Target("MiningStars/MiningStar/Star").FindAll().size(); }

void ArriveAmongStars(Player& player) {
  WaitForTheRegionMap(player);
  WaitForState(player, "main_screen_idle");
  player.Wait(4s);
}

// The highest tone that any star has been picked with.
float HighestTone() {
  float highest = 0;
  for (auto& star : The<World>().FindAll<legacy::MiningStarView>()) {
    auto sound = star->GetTransform().Find("Star")->Owner().GetComponent<SoundEmitter>();
    // A sound that has no Pitch set counts as 0, so it can't raise the maximum.
    highest = std::max(highest, sound->Parameter("Pitch").value_or(0));
  }
  return highest;
}

}  // namespace

TEST(RegionMapMining, FiveStarsAreFiveRisingTonesAndOneRequest) {
  Player player("settler", {.IsRegionMap = true});
  ArriveAmongStars(player);
  player.Picture("region-map/stars");
  int before = Owned(player, "Coins");
  size_t stars = MiningStarsShown();
  for (int tap = 1; tap <= 5; ++tap) {
    player.Tap("MiningStars/MiningStar");
    // Tone and tap go together: after the third tap the highest tone has to be 3.
    EXPECT_EQ(HighestTone(), tap);
  }
  // No wait stands between the fifth tap and this check, so the request must still be held back.
  // Two seconds later, exactly one has gone out for all five.
  EXPECT_EQ(player.Servers().Requests().Count("mining/claim-batch"), 0);
  player.Picture("region-map/stars-picked");
  player.Wait(2s);
  player.Picture("region-map/stars-counted");
  EXPECT_EQ(player.Servers().Requests().Count("mining/claim-batch"), 1);
  EXPECT_GT(Owned(player, "Coins"), before);
  EXPECT_EQ(CoinsShown(player), Owned(player, "Coins"));
  EXPECT_EQ(MiningStarsShown(), stars - 5);
}

TEST(RegionMapMining, CountersAndStarsComeBackWhenTheBackendFails) {
  Player player("settler", {.IsRegionMap = true});
  ArriveAmongStars(player);
  int before = CoinsShown(player);
  size_t stars = MiningStarsShown();
  player.Servers().Break({.Route = "v1/mining/*"});
  for (int tap = 0; tap < 4; ++tap) player.Tap("MiningStars/MiningStar");
  player.Wait(0.6s);
  // The counter runs ahead of the backend: it has risen by now though the route is broken, and
  // three seconds later it must be back.
  EXPECT_GT(CoinsShown(player), before);
  player.Wait(3s);
  EXPECT_EQ(CoinsShown(player), before);
  EXPECT_EQ(MiningStarsShown(), stars);
  EXPECT_EQ(Owned(player, "Coins"), before);
}

TEST(RegionMapMining, APartnersHouseHasAStarThatLeadsToTheirNews) {
  Player player("settler", {.IsRegionMap = true});
  ArriveAmongStars(player);
  player.Servers().Control(HttpMethod::Post, "players/settler/services/SHOWVIK");
  player.WaitFor("EventPage/Button");
  player.Tap("CloseButton/Face");
  WaitForState(player, "main_screen_idle");
  player.WaitUntil("the cinema has a star", [] { return !Target("ServiceStar/Star").FindAll().empty(); });
  // The at(0) relies on the wait above, which ends only once a star exists.
  The<legacy::FocusControl>().FocusOnSpot(&Target("ServiceStar").FindAll().at(0)->GetTransform(), 220, 0.3f);
  player.Wait(2s);
  player.Picture("region-map/partner-star");
  player.Tap("ServiceStar");
  WaitForState(player, "unlocked_service_idle");
  player.Tap("Partner/Header/Close");
  WaitForState(player, "main_screen_idle");
  player.WaitUntil("the star has gone", [] { return Target("ServiceStar/Star").FindAll().empty(); });
}

}  // namespace journeys
