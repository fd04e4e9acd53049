/*
 * Buys things the way players do, with coins, birds or points, and checks the cards, the placing
 * and the balances. OpenOffer goes straight to a card; from there a purchase in coins leads to
 * placing, and one in points goes through the payment page first. The later tests disturb the
 * payment with a changed balance or slow answers, and check that points are taken once and that
 * what was paid for can still be had.
 */
#include "engine/host/Application.h"
#include "journeys/player/Ground.h"
#include "journeys/player/Town.h"

namespace journeys {

namespace {

constexpr int CherryTreeId = 103, LighthouseId = 110, MushroomHouseId = 109, CastleId = 180, HotelId = 154,
              EnergyPackId = 503, CoinPackId = 504;

void Build(Player& player) {
  // Placing comes first; the town is back only after the place is confirmed, and the checks that
  // follow look at the town.
  PlaceInTheCentre(player);
  WaitForTheTown(player);
}

void PayForTheLighthouse(Player& player) {
  OpenOffer(player, LighthouseId);
  player.Tap("ShopCards/Buy");
  // Ends with the payment under way, so each caller decides what outcome to wait for.
  player.Tap("Payment/Pay");
}

}  // namespace

TEST(Shopping, ACardIsSwipedToBoughtAndPlacedAndTheCoinsFallOnce) {
  Player player("new");
  player.Tap("Hud/Shop");
  player.Tap(Text("Wishing well").In("ShopDashboard"));
  player.WaitFor("ShopCards/Buy");
  player.Wait(1s);
  player.Picture("shop/carousel");

  // The drag to the left brings the next card, the cherry tree, whose price of 90 is tapped below.
  player.Drag(Text("Wishing well").In("ShopCards"), {-220, 0});
  player.Wait(1s);
  player.Picture("shop/carousel-swiped");
  player.Tap(Text("90").In("ShopCards/Buy"));
  Build(player);
  EXPECT_TRUE(player.SeesNow("Decors/cherry-tree"));
  // The balance and the counter are checked apart, as the counter could fall twice while the
  // purchase was booked once.
  EXPECT_EQ(Owned(player, "Coins"), 210);
  EXPECT_EQ(player.Read("Hud/Coins"), "210");

  OpenOffer(player, CherryTreeId);
  player.WaitFor("ShopCards/Placed");
  player.Wait(1s);
  player.Picture("shop/placed");
  player.Tap("BackButton/Button");

  player.WaitFor("Hud/Shop");
  player.Tap("Decors/cherry-tree");
  player.Tap("MapItem/Bin");
  player.Tap("MapItem/Sell");
  player.WaitUntilGone("Decors/cherry-tree");
  OpenOffer(player, CherryTreeId);
  // Once sold, the tree is offered at its price again and no longer as placed.
  EXPECT_EQ(player.Read("ShopCards/Buy/Amount"), "90");
}

TEST(Shopping, APurchaseFromAGridReopensItWithTheItemObtainedAndTheDashboardBeneath) {
  Player player("new", {.Screen = {768, 1024}});
  FollowLink(player, "shopCategory/tovnik");
  player.Tap(Text("Cherry blossom").In("ShopCategory"));
  player.Wait(1s);
  player.Picture("shop/carousel-tablet");
  player.Tap(Text("90").In("ShopCards/Buy"));
  Build(player);

  player.Tap("Hud/Shop");
  player.WaitFor(Text("Wishing well").In("ShopCategory"));
  auto obtained = Text("Cherry blossom").In("ShopCategory");
  // The item isn't in view where the grid opens, so the drags have to bring it there; 20 of them
  // are the limit if it never comes.
  EXPECT_FALSE(player.SeesNow(obtained));
  for (int drags = 0; drags < 20 && !player.SeesNow(obtained); ++drags) {
    player.Drag("ShopCategory/List", {0, 300});
    player.Wait(1s);
  }
  EXPECT_TRUE(player.SeesNow(obtained) && player.SeesNow("ShopCategory/Obtained"));
  player.Picture("shop/obtained-tablet");
  player.Tap("BackButton/Button");
  // The category was reopened directly, and yet going back must lead to the dashboard.
  player.WaitFor(Text("Playground").In("ShopDashboard"));
}

TEST(Shopping, WhoComesToACategoryAfterAPurchaseFurtherDownBeginsAtItsTop) {
  Player player("settler");
  FollowLink(player, "shopCategory/tovnik");
  player.Drag("ShopCategory/List", {0, 500});
  player.Tap(Text("Piglet").In("ShopCategory"));
  player.Tap("ShopCards/Buy");
  WaitForTheTown(player);
  FollowLink(player, "shopCategory/tovnik");
  // The header is at the top of the list, so seeing it shows that the earlier scrolling wasn't
  // kept.
  player.WaitFor("ShopCategory/Header");
}

TEST(Shopping, AnItemThatNeedsADistrictLeadsToOne) {
  Player player("new");
  // Enough for both the house at 25 birds and the district at 1000 coins, so the only thing
  // lacking is the district.
  player.Servers().Change({{"Wallet", {{"Coins", 1000}, {"Birds", 30}}}});
  OpenOffer(player, MushroomHouseId);
  player.WaitFor(Text("For birds you need a fun district").In("ShopCards/ToDistrict"));
  EXPECT_TRUE(player.SeesNow(Text("25").In("About/Tag"))) << "the price, which they could pay";
  player.Wait(1s);
  player.Picture("shop/needs-district");
  player.Tap("ShopCards/ToDistrict");
  player.WaitFor(Text("1000").In("ShopCards/Buy"));
  player.Wait(1s);
  player.Picture("shop/district");
  player.Tap("ShopCards/Buy");
  player.WaitFor("MapEditing/PickSpot/Header");
  player.Wait(1s);
  player.Tap("DistrictSpots/Spot_0_1");
  ConfirmPlace(player);
  WaitForTheTown(player);
  EXPECT_EQ(player.Servers().State()["Town"]["Districts"].size(), 2u);

  OpenOffer(player, MushroomHouseId);
  player.Tap("ShopCards/Buy");
  Build(player);
  // 30 birds less the 25 for the house.
  EXPECT_EQ(Owned(player, "Birds"), 5);
}

TEST(Shopping, WhoHasNoRoomIsLedToTheDistricts) {
  Player player("new");
  Json wells = Json::array();
  // Four values each way make sixteen wells, spread over the centre so that the castle finds no
  // place.
  for (int x : {5, 9, 23, 27}) {
    for (int y : {5, 9, 23, 27}) wells.push_back({{"Item", "buildings/well"}, {"At", {x, y}}});
  }
  Json centre = {{"Item", "districts/centre"}, {"Decors", wells}};
  player.Servers().Change({{"Wallet", {{"Coins", 20000}}}, {"Town", {{"Districts", Json::array({centre})}}}});
  OpenOffer(player, CastleId);
  player.Tap("ShopCards/Buy");
  player.Tap("MapEditing/Warning/Shop");
  player.WaitFor(Text("Meadow lanes").In("ShopCategory"));
  player.Tap("BackButton/Button");
  player.WaitFor(Text("Playground").In("ShopDashboard"));
  // Buying stopped at the missing room, so no coins were taken.
  EXPECT_EQ(Owned(player, "Coins"), 20000);
}

TEST(Shopping, WhatIsTooDearSaysSoAndWhatIsLockedIsBuiltAfterItsPartnersPage) {
  Player player("settler", {.Language = "kk", .Screen = {320, 568}});
  OpenOffer(player, CastleId);
  // The amount is what the player still lacks and not the price.
  EXPECT_EQ(player.Read("ShopCards/Earn/Amount"), "15200");
  player.Picture("shop/too-dear-kk");
  player.Tap("BackButton/Button");

  OpenOffer(player, HotelId);
  player.WaitFor("ShopCards/Unlock");
  player.Wait(1s);
  player.Picture("shop/locked-kk");
  player.Tap("ShopCards/Service");
  player.Tap("Host/Page/Action");
  player.Wait(0.5s);
  player.Tap("Host/Page/Close");
  // Visiting the partner's page has turned the locked card into one that can be placed, without a
  // payment.
  player.Tap("ShopCards/Place");
  Build(player);
  EXPECT_TRUE(player.SeesNow("Decors/hotel"));
}

TEST(Shopping, PointsThatArriveLateOrWhileTheGameIsAwayCanBeSpentAtOnce) {
  Player player("settler");
  // The lighthouse costs 60 points, so 40 are missing. Each service used below brings 10, and the
  // card counts down 30, 20, 10 until it can be bought.
  player.Servers().Change({{"Wallet", {{"Points", 20}}}});
  auto useService = [&](const std::string& partner) {
    player.Servers().Control(HttpMethod::Post, "players/settler/services/" + partner);
  };
  OpenOffer(player, LighthouseId);
  player.Tap(Text("40").In("ShopCards/Earn"));
  player.Tap("Host/Page/Close");
  player.Wait(1s);
  useService("tradory");
  player.WaitFor(Text("30").In("ShopCards/Earn"));
  player.Wait(10s);

  // They are asked for once, however many missions move.
  player.Servers().Requests().Forget();
  for (int id = 1; id <= 5; ++id) player.Servers().Notify({{"missionId", id}});
  player.Wait(3s);
  EXPECT_EQ(player.Servers().Requests().Count("glintra-info"), 1);

  // A mission tells of this one.
  useService("MOVARO");
  player.WaitFor(Text("20").In("ShopCards/Earn"));
  // And nothing of this, but the plaque has its points when it comes back.
  useService("tradory");
  // Leaving the card and coming back is what makes it ask again, since no mission was announced
  // this time.
  player.Tap("BackButton/Button");
  OpenMissionList(player);
  player.Tap("BackButton/Button");
  OpenOffer(player, LighthouseId);
  player.WaitFor(Text("10").In("ShopCards/Earn"));

  // The last 10 points arrive while the game is paused. On its return the card must offer the
  // purchase by itself.
  The<Application>().SetPaused(true);
  useService("tradory");
  The<Application>().SetPaused(false);
  player.WaitFor("ShopCards/Buy");
}

TEST(Shopping, WhatIsPaidInPointsIsPlacedForFreeAfterARestart) {
  Player player("settler", {.Language = "ru"});
  OpenOffer(player, LighthouseId);
  player.Tap("ShopCards/Buy");
  EXPECT_EQ(player.Read("Payment/Cost"), "Вы потратите 60 баллов Glintra");
  player.Wait(1s);
  player.Picture("shop/payment-ru");
  player.Tap("Payment/Pay");
  player.Wait(0.6s);
  player.Picture("shop/paying-ru");
  player.WaitFor("Payment/Place");
  player.Wait(0.5s);
  player.Picture("shop/paid-ru");

  // Who thinks better of the place isn't asked to pay again.
  player.Tap("Payment/Place");
  player.WaitFor("MapEditing/PickPlace/Header");
  player.Tap("BackButton/Button");
  player.WaitFor("Payment/Place");

  player.Restart();
  OpenOffer(player, LighthouseId);
  // The card says Place instead of Buy after the restart, so the paid item was remembered.
  player.Tap("ShopCards/Place");
  Build(player);
  EXPECT_TRUE(player.SeesNow("Decors/lighthouse"));
  EXPECT_EQ(Owned(player, "Points"), 90);
}

TEST(Shopping, ADeclinedPaymentLeadsOneStepBackAndTellsTheTrueBalance) {
  Player player("settler");
  OpenOffer(player, LighthouseId);
  player.Tap("ShopCards/Buy");
  // Lowered after the card was opened, so the game still believes that the points suffice and it
  // is the payment that is declined.
  player.Servers().Change({{"Wallet", {{"Points", 20}}}});
  player.Tap("Payment/Pay");
  player.WaitFor("Payment/Back");
  player.Wait(1s);
  player.Picture("shop/payment-failed");
  player.Tap("Payment/Back");
  // 60 for the lighthouse less the 20 that are left: the card uses the new balance.
  EXPECT_EQ(player.Read("ShopCards/Earn/Amount"), "40");
}

TEST(Shopping, APaymentOnASlowLineIsATrueSuccess) {
  Player player("settler");
  // Four seconds is slow but still within what the game waits for, so the payment must end as
  // paid.
  player.Servers().Break({.Route = "v2/shop/items/purchase-intent/*", .How = Fault::Kind::Slow, .Seconds = 4});
  PayForTheLighthouse(player);
  player.Tap("Payment/Place");
  Build(player);
  EXPECT_EQ(Owned(player, "Points"), 90);
}

TEST(Shopping, APaymentWhoseEndIsNeverToldIsNotOfferedAgain) {
  Player player("settler");
  // The status alone is slow, so the purchase goes through while the game gives up on hearing of
  // it.
  player.Servers().Break(
      {.Route = "v2/shop/items/purchase-intent/{transaction}/status", .How = Fault::Kind::Slow, .Seconds = 20});
  PayForTheLighthouse(player);
  player.Tap("Payment/Back");
  // The card offers to place the lighthouse although the payment page had no success to tell, and
  // the 90 points left show that 60 were taken once.
  player.Tap("ShopCards/Place");
  Build(player);
  EXPECT_EQ(Owned(player, "Points"), 90);
}

TEST(Shopping, APacksRewardsFlyAndItsCardComesBack) {
  Player player("settler");
  OpenOffer(player, CoinPackId);
  player.WaitFor("ShopCards/Buy");
  player.Wait(1s);
  player.Picture("shop/pack");
  player.Tap("ShopCards/Buy");
  player.Tap("Payment/Pay");
  player.WaitFor("RewardObtain");
  // A pack isn't placed, so after its rewards the same card can be bought again.
  player.WaitFor("ShopCards/Buy");
  player.Tap("BackButton/Button");
  player.WaitFor("Hud/Shop");
  EXPECT_EQ(Owned(player, "Coins"), 5100);
  EXPECT_EQ(Owned(player, "Points"), 135);
}

TEST(Shopping, APackWhosePaymentIsNeverConfirmedStillArrives) {
  Player player("settler");
  player.Servers().Break(
      {.Route = "v2/shop/items/purchase-intent/{transaction}/status", .How = Fault::Kind::Slow, .Seconds = 20});
  OpenOffer(player, EnergyPackId);
  player.Wait(2s);
  player.Picture("shop/energy-pack");
  player.Tap("ShopCards/Buy");
  player.Tap("Payment/Pay");
  player.Tap("Payment/Back");
  // Unlike a building, a pack whose payment was left unconfirmed goes back to Buy; its energy must
  // arrive all the same.
  player.WaitFor("ShopCards/Buy");
  player.Tap("BackButton/Button");
  player.WaitFor("Hud/Shop");
  // This player begins with 42 energy, so 192 means that 150 came with the pack, well above the
  // 100 that waiting fills up to.
  EXPECT_THAT(player.Read("Hud/Energy"), testing::StartsWith("192"));
  EXPECT_EQ(Owned(player, "Points"), 100);
}

}  // namespace journeys
