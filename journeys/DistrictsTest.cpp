/*
 * Checks how many districts and bridges stand on the map, first for prepared players and then
 * through a purchase from the developer panel that is previewed, cancelled or confirmed. Counting
 * works on the names of scene objects, so the numbers are what is really on the map and not what
 * the backend believes. The last test buys through a second client signed in as the same player,
 * and the town has to show the result after a restart a day later.
 */
#include <gmock/gmock.h>

#include "engine/test/Await.h"
#include "game/network/client/NetworkClientEntity.h"
#include "game/network/endpoints/ShopRequests.h"
#include "journeys/player/Ground.h"

namespace journeys {

namespace {

// The district that is only being tried out carries the id -1 in its name. It must be gone both
// after cancelling and after the purchase has gone through.
constexpr auto Preview = "DistrictContainer_-1";

int CountOnMap(const Target& target) { return int(target.FindAll().size()); }
int CountDistricts() { return CountOnMap("Districts/Platform"); }
int CountBridges() { return CountOnMap("Districts/bridge-south") + CountOnMap("Districts/bridge-west"); }

// No tap counts while a screen comes or goes.
void OpenDeveloperPanel(Player& player) {
  player.WaitFor("Hud/Coins");
  player.Wait(2s);
  player.Tap("DevPurchase/Open");
}

// Leaves the player choosing a spot. The panel is closed only once the header of that choice is
// there, and the choice stays open behind it.
void OrderDistrict(Player& player) {
  player.Tap("DevPurchase/District");
  player.WaitFor("MapEditing/PickSpot/Header");
  player.Wait(1s);
  player.Tap("DevPurchase/Close");
}

// The game's own way to the backend, as the player's second device has it.
Ref<network::INetworkClient> SignInElsewhere(Player& player, const std::string& name) {
  // The backend's control route hands out a token for the named player, so the second client acts
  // on the same account as the game on screen.
  std::string token = player.Servers().Control(HttpMethod::Post, "players/" + name + "/tokens")["user"]["token"];
  return AddTo(
      player.Game(),
      New<network::NetworkClientEntity>({
          .Config = {.Host = player.Servers().Address(), .UserToken = token, .AuthType = network::AuthType::OAuth},
          .IsNetworkAvailable = New<Property<bool>>(true),
      }));
}

}  // namespace

TEST(TownDistricts, EachPreparedPlayerArrivesInTheirOwnTown) {
  // The mayor's 25 districts with 40 bridges fit a full square of five by five, where 5 * 4
  // neighbours in one direction and 5 * 4 in the other make 40.
  for (auto [name, districts, bridges] : {std::tuple{"new", 1, 0}, {"settler", 5, 4}, {"mayor", 25, 40}}) {
    Player player(name);
    player.WaitForTheGame();
    player.Wait(4s);
    EXPECT_EQ(CountDistricts(), districts);
    EXPECT_EQ(CountBridges(), bridges);
    EXPECT_FALSE(player.SeesNow("DevPurchase/Open"));
    player.Picture(fmt::format("map/{}", name));
  }
}

TEST(TownDistricts, APreviewGrowsBridgesAndCancellingLeavesNothing) {
  Player player("builder");
  OpenDeveloperPanel(player);
  OrderDistrict(player);
  player.Wait(1s);
  player.Picture("map/district-markers");

  player.Tap("DistrictSpots/Spot_0_1");
  player.WaitFor("MapEditing/Confirm");
  EXPECT_EQ(CountOnMap(Preview), 1);
  // The builder's town has one bridge, as the count after cancelling shows, and the previewed
  // district adds a second before anything is bought.
  EXPECT_EQ(CountBridges(), 2);
  player.Wait(1s);
  player.Picture("map/district-preview");

  player.Tap("BackButton/Button");
  player.WaitUntilGone("MapEditing/Confirm");
  EXPECT_EQ(CountOnMap(Preview), 0);
  // The markers for the other spots must go with the preview, not just the spot that was tapped.
  EXPECT_EQ(CountOnMap("DistrictSpots/Spot_1_0"), 0);
  EXPECT_EQ(CountBridges(), 1);
  player.Wait(1s);
  player.Picture("map/district-cancelled");
}

TEST(TownDistricts, ADeveloperBuysOneWithoutTheBackend) {
  Player player("builder");
  OpenDeveloperPanel(player);
  player.Picture("map/developer-panel");

  OrderDistrict(player);
  player.Tap("DistrictSpots/Spot_1_0");
  ConfirmPlace(player);
  player.WaitUntilGone(Preview);
  player.WaitUntilGone("MapEditing/Confirm");
  player.Wait(3s);
  EXPECT_EQ(CountDistricts(), 3);
  EXPECT_EQ(CountBridges(), 2);
  // The district is on the map although the backend was never asked to sell it.
  EXPECT_EQ(player.Servers().Requests().Count("shop/items/purchase"), 0);
  player.Picture("map/district-bought");
}

TEST(TownDistricts, WhatWasBoughtOnAnotherDeviceIsThereTomorrow) {
  constexpr int64_t Meadows = 1, Well = 101;
  Player player("new");
  player.WaitForTheGame();
  {
    network::ShopItemPurchaseRequest purchase(SignInElsewhere(player, "new"));
    // The answer has to be awaited before the decor is bought, because the second request names
    // the district by the id that came back.
    auto district = AsDistrict(Await(player.Game(), purchase.DistrictPostAsync(Meadows, {0, 1})));
    EXPECT_EQ(district->PlacedCoord, IntVec2(0, 1));
    // The place within the district is a single number, here 3 * 32 + 21 = 117.
    EXPECT_TRUE(Await(player.Game(), purchase.DecorPostAsync(Well, district->Id, 3 * 32 + 21)));
  }

  player.Restart(24h);
  player.WaitForTheGame();
  // The new player began with one district and no bridge, so one more of each comes from the other
  // device's purchase.
  EXPECT_EQ(CountDistricts(), 2);
  EXPECT_EQ(CountBridges(), 1);
  EXPECT_GT(CountOnMap("Decors/well"), 0);
}

}  // namespace journeys
