/*
 * Vehicles of the town: a bought taxi that the camera follows, and traffic that must keep moving
 * for an hour once a district is added. Both tests buy through a shop offer and then judge by
 * positions, either in the world or projected onto the screen.
 */
#include <gmock/gmock.h>

#include "engine/scene/World.h"
#include "game/town/population/vehicles/VehicleContainerView.h"
#include "journeys/player/Ground.h"
#include "journeys/player/Town.h"

namespace journeys {

namespace {

constexpr int TaxiOffer = 402, MeadowsOffer = 1;

std::vector<Vec3> PlacesOfVehicles() {
  std::vector<Vec3> places;
  for (auto& view : The<World>().FindAll<town::population::VehicleContainerView>()) {
    places.push_back(view->GetTransform().Position());
  }
  return places;
}

// Computed anew at each call, as both the taxi and the camera move. Throws if there is no taxi.
Vec2 TaxiOnScreen() { return OnScreen(Target("Vehicles/taxi").FindAll().at(0)->GetTransform().Position()); }

}  // namespace

TEST(TownTraffic, TheCameraRidesWithABoughtTaxiUntilTouchedAndASoldOneStaysGone) {
  constexpr Vec2 Middle{187, 406};
  Player player("new");
  OpenOffer(player, TaxiOffer);
  player.Tap(Text("220").In("ShopCards/Buy"));
  player.WaitFor("Hud/Shop");
  player.Wait(2s);
  // A new player has 300 coins, and the taxi costs 220.
  EXPECT_EQ(player.Read("Hud/Coins"), "80");
  // The origin of the world stands still, so its place on the screen changes only if the camera
  // does.
  Vec2 before = OnScreen({0, 0, 0});
  player.Wait(1s);
  player.Picture("traffic/riding");
  EXPECT_LT(glm::distance(TaxiOnScreen(), Middle), 40);
  EXPECT_NE(OnScreen({0, 0, 0}), before);

  player.Game().Tap(TaxiOnScreen() + Vec2(0, 8));
  player.WaitFor("MapItem/Bin");
  before = OnScreen({0, 0, 0});
  player.Wait(1s);
  player.Picture("traffic/card");
  EXPECT_EQ(OnScreen({0, 0, 0}), before);

  player.Tap("MapItem/Bin");
  player.Tap("MapItem/Sell");
  player.WaitUntilGone("Vehicles/taxi");
  player.Wait(4s);
  player.Restart();
  player.WaitForTheGame();
  EXPECT_EQ(PlacesOfVehicles().size(), 1u);
}

TEST(TownTraffic, VehiclesCrossTheBridgeOfANewDistrictAndAllStillDriveAfterAnHour) {
  Player player("settler");
  OpenOffer(player, MeadowsOffer);
  player.Tap(Text("200").In("ShopCards/Buy"));
  player.WaitFor("MapEditing/PickSpot/Header");
  player.Wait(1s);
  // No vehicles are in the world while a spot for the district is being picked.
  EXPECT_THAT(PlacesOfVehicles(), testing::IsEmpty());
  Vec3 middle = CellAt({1, 1}, {16, 16});
  GoTo(player, middle);
  player.Tap("DistrictSpots/Spot_1_1");
  ConfirmPlace(player);
  player.WaitFor("Hud/Shop");

  int visits = 0;
  for (int second = 0; second < 3600; ++second) {
    // Three frames make one second, so the hour takes 10800 frames. Places are looked at in every
    // tenth second, 360 times.
    for (int i = 0; i < 3; ++i) player.Game().Frame(1.0f / 3);
    if (second % 10 != 0) continue;
    // A vehicle that stays near is counted at each look, so this counts sightings and not
    // crossings.
    visits += int(std::ranges::count_if(PlacesOfVehicles(), [&](Vec3 at) { return glm::distance(at, middle) < 12; }));
  }
  EXPECT_GT(visits, 0);

  auto places = PlacesOfVehicles();
  ASSERT_EQ(places.size(), 4u);
  player.Wait(1s);
  // Compares by index, which needs FindAll to keep its order. One vehicle that stands still is
  // enough to fail.
  for (size_t i = 0; i < places.size(); ++i) EXPECT_GT(glm::distance(PlacesOfVehicles().at(i), places[i]), 1);
}

}  // namespace journeys
