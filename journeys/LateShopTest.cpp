/*
 * Plays shop visits, from the offer through the download, the purchase and the placing, while
 * chosen backend routes are slow or failing, and checks where the player ends up and what they
 * own. A fault is set only when the screen before it is open, so that it strikes the step in
 * question and not the way there. The waits are measured against the fault's seconds: a check
 * before they are over sees the pending state, and one after them sees what the late answer did.
 * SeesNow looks at this very moment, so such checks need a wait before them, while WaitFor brings
 * its own.
 */
#include "engine/draw/Screen.h"
#include "engine/scene/World.h"
#include "game/town/missions/card/CardCellView.h"
#include "game/town/missions/list/MissionsUICellView.h"
#include "game/town/shop/detail/DetailViews.h"
#include "game/town/ui/widgets/LoadingSpinner.h"
#include "game/ui/quor/scroll/ScrollSnapView.h"
#include "journeys/player/Ground.h"
#include "journeys/player/Town.h"

namespace journeys {

namespace {

// In the carousel, as far as it can be seen.
constexpr Vec2 NextCardsButton{355, 79};

// A spinner counts only while its owner is active in the scene, so one that exists but is switched
// off doesn't pass for a sign. Without any spinner the answer is false.
bool SeesASpinner() {
  return std::ranges::any_of(The<World>().FindAll<town::LoadingSpinner>(),
                             [](auto& spinner) { return spinner->Owner().IsActiveInScene(); });
}

// Sets the progress in the backend's state instead of playing the mission. It has to come before
// the mission list is opened, as the test then goes straight for the claim.
void FinishTheFirstMission(Player& player) {
  Json entries = Json::array();
  entries.push_back({{"Id", 401}, {"Current", 1}});
  player.Servers().Change({{"MissionLog", {{"Entries", entries}}}});
}

// How far the card in the middle is from there, in pixels.
template <class Card>
float OffCentre() {
  // Starts far beyond the width of any screen, so that a world without a visible card gives a
  // million and fails the callers' limit of 3 instead of passing as centred.
  float best = 1e6f;
  for (auto& card : The<World>().FindAll<Card>()) {
    if (!card->Owner().IsActiveInScene()) continue;
    auto corners = RectOf(*card).WorldCorners();
    // World x is taken as pixels here. Corners at 200 and 560 have their middle at 380, which is 4
    // off the centre of a screen 768 wide. The smallest distance wins, so the neighbours on either
    // side don't matter.
    best = std::min(best, std::abs((corners[0].x + corners[2].x) / 2 - float(The<Screen>().Size().x) / 2));
  }
  return best;
}

// Among the others of its category, on a line that brings models late.
void OpenTheDoctorsCard(Player& player) {
  FollowLink(player, "shopCategory/tovnik");
  player.Tap(Text("Doctor"));
  player.WaitFor("ShopCards/Buy");
  player.Wait(1s);
  // Comes last, once the card has stood for a second, so the slowness falls on the model that
  // buying asks for. No Times is given, so it isn't limited to a single answer.
  player.Servers().Break({.Route = "catalogs/{id}/{version}/templates/*", .How = Fault::Kind::Slow, .Seconds = 4});
}

// Which leads to a district, as do those beside it, on a line that brings the shop's offers late.
void OpenTheDuckPondsCard(Player& player) {
  FollowLink(player, "shopCategory/secrets");
  player.Tap(Text("Duck pond"));
  player.WaitFor("ShopCards/ToDistrict");
  player.Wait(1s);
  // The category's route is slowed and not the models', because the way to a district waits for
  // that district's offers.
  player.Servers().Break({.Route = "v2/shop/categories/*", .How = Fault::Kind::Slow, .Seconds = 4});
}

}  // namespace

// The player goes back 3 seconds into a download of 12. The last wait ends more than 16 seconds
// after the tap, so the model has come by then, and it must neither pull the player out of the
// mission list nor cost anything: the 300 coins are what a new player starts with.
TEST(LateShop, WhoLeavesDuringASlowDownloadIsNotBoughtFor) {
  Player player("new");
  OpenOffer(player, 402);
  player.WaitFor("ShopCards/Buy");
  player.Wait(1s);
  player.Servers().Break(
      {.Route = "catalogs/{id}/{version}/templates/*", .How = Fault::Kind::Slow, .Seconds = 12, .Times = 1});
  player.Tap("ShopCards/Buy");
  player.Wait(3s);
  player.Tap("BackButton/Button");
  player.WaitFor("Hud/Shop");
  player.Wait(1s);
  OpenMissionList(player);
  // Leaving has to take the wait sign along at once, long before the download is over.
  EXPECT_FALSE(player.SeesNow("WaitSign/Disc"));
  player.Wait(12s);
  EXPECT_TRUE(player.SeesNow("Missions/Daily"));
  EXPECT_EQ(Owned(player, "Coins"), 300);
}

// Swiping to another card gives up the purchase just as leaving does. The sign shows after 1
// second, is gone 1 second after the swipe, and 8 seconds later, well past the 4 of the download,
// the coins are still those counted at the beginning.
TEST(LateShop, WhoSwipesOnDuringASlowDownloadIsNotBoughtFor) {
  Player player("settler");
  int coins = Owned(player, "Coins");
  OpenTheDoctorsCard(player);
  player.Tap("ShopCards/Buy");
  player.Wait(1s);
  EXPECT_TRUE(player.SeesNow("WaitSign/Disc"));
  // A drag of 220 pixels to the left brings the next card, the Firefighter, into the middle.
  player.Drag(Text("Doctor").In("ShopCards"), {-220, 0});
  player.Wait(1s);
  EXPECT_FALSE(player.SeesNow("WaitSign/Disc"));
  player.Wait(8s);
  EXPECT_TRUE(player.SeesNow(Text("Firefighter").In("ShopCards")));
  EXPECT_EQ(Owned(player, "Coins"), coins);
}

// The counterpart of the swipe that cancels: here the purchase belongs to the card that the swipe
// leads to, so it has to go on. What matters is which card is being bought, not that the cards
// have moved.
TEST(LateShop, WhoSwipesToWhatTheyBuyAtTheEdgeStillGetsIt) {
  Player player("settler");
  OpenTheDoctorsCard(player);
  // Tapped by its place on the screen, since the button belongs to the neighbouring card and not
  // to the one in the middle. The purchase thus starts for a card that isn't centred yet.
  player.Game().Tap(NextCardsButton);
  player.Wait(1s);
  player.Drag(Text("Doctor").In("ShopCards"), {-220, 0});
  player.Wait(1s);
  EXPECT_TRUE(player.SeesNow("WaitSign/Disc"));
  player.WaitFor("Hud/Shop");
  // The last roamer tells which of the two was bought: the Firefighter at the edge, not the Doctor
  // who stood in the middle at the time of the tap.
  EXPECT_EQ(player.Servers().State()["Town"]["Roamers"].back()["Item"], "characters/firefighter");
}

// Two wishes follow each other: placing a ship that is already owned, which waits 4 seconds for
// its model, and paying for the neighbour. The later one wins, so the payment must still be open
// after 6 seconds, when the ship's model has long arrived.
TEST(LateShop, WhoIsAskedToPayForTheNextNoLongerPlacesTheFirst) {
  Player player("settler");
  // With the ship bought but unplaced, its card offers to place it instead of selling it.
  player.Servers().Change({{"Purchases", {{"Unplaced", {"buildings/pirate-ship"}}}}});
  FollowLink(player, "shopCategory/glintra");
  player.Tap(Text("Pirate ship"));
  player.WaitFor("ShopCards/Place");
  player.Wait(1s);
  player.Servers().Break({.Route = "catalogs/{id}/{version}/templates/*", .How = Fault::Kind::Slow, .Seconds = 4});
  player.Tap("ShopCards/Place");
  player.Game().Tap(NextCardsButton);
  player.WaitFor("Payment/Pay");
  player.Wait(6s);
  EXPECT_TRUE(player.SeesNow("Payment/Pay"));
}

// Once the backend has been asked, moving the cards no longer cancels anything. The player has
// paid, so they must be brought to the town to see what they got.
TEST(LateShop, WhatIsPaidWhileTheCardsStillMoveIsShown) {
  Player player("settler");
  OpenTheDoctorsCard(player);
  player.Servers().Break({.Route = "v2/shop/items/purchase", .How = Fault::Kind::Slow, .Seconds = 2});
  player.Tap("ShopCards/Buy");
  // The model's 4 seconds pass before the purchase is sent, so the test waits for the request
  // itself and not for a fixed time. From then on there are 2 seconds in which the answer is still
  // out.
  player.WaitUntil("the backend is asked",
                   [&] { return player.Servers().Requests().Count("v2/shop/items/purchase") > 0; });
  auto cards = The<World>().Find<ui::quor::ScrollSnapView>();
  // Moves the cards through their view instead of by a drag, so that the change falls within those
  // 2 seconds.
  cards->JumpTo(cards->CurrentIndex() + 1);
  player.WaitFor("Hud/Shop");
}

// The swipe comes 1 second into a wait of 4, and 5 seconds later the Mushroom house must still be
// in the middle. The second tap then shows that giving up one way to a district doesn't block the
// next.
TEST(LateShop, WhoSwipesOnFromTheWayToADistrictStaysThere) {
  Player player("new");
  OpenTheDuckPondsCard(player);
  player.Tap("ShopCards/ToDistrict");
  player.Wait(1s);
  EXPECT_TRUE(player.SeesNow("WaitSign/Disc"));
  player.Drag(Text("Duck pond").In("ShopCards"), {-220, 0});
  player.Wait(5s);
  EXPECT_TRUE(player.SeesNow(Text("Mushroom house").In("ShopCards")));
  player.Tap("ShopCards/ToDistrict");
  player.WaitFor(Text("Palm beach").In("ShopCards"));
}

// The tap hits the neighbour's button at the edge, and the swipe goes to that same card, so the
// way to the district holds, as a purchase does in the same case.
TEST(LateShop, WhoSwipesToTheCardThatLeadsThemToADistrictStillGetsThere) {
  Player player("new");
  OpenTheDuckPondsCard(player);
  player.Game().Tap(NextCardsButton);
  player.Wait(1s);
  player.Drag(Text("Duck pond").In("ShopCards"), {-220, 0});
  player.WaitFor(Text("Palm beach").In("ShopCards"));
}

// A payment under way isn't given up when a link opens another screen. The sign stays over the
// profile while the intent takes its 8 seconds, then goes, and the late answer must not take the
// player away from the profile.
TEST(LateShop, ALinkThatLeadsAwayFromAPaymentShowsWhatThePlayerStillWaitsFor) {
  constexpr int LighthouseId = 110;
  Player player("settler");
  OpenOffer(player, LighthouseId);
  player.Tap("ShopCards/Buy");
  player.WaitFor("Payment/Pay");
  player.Wait(1s);
  player.Servers().Break(
      {.Route = "v2/shop/items/purchase-intent", .How = Fault::Kind::Slow, .Seconds = 8, .Times = 1});
  player.Tap("Payment/Pay");
  player.Host().SendDeepLink("solvarn://game/userScreen");
  player.WaitFor("Profile/Name");
  player.Wait(1s);
  EXPECT_TRUE(player.SeesNow("WaitSign/Disc"));
  player.Wait(12s);
  EXPECT_TRUE(player.SeesNow("Profile/Name"));
  EXPECT_FALSE(player.SeesNow("WaitSign/Disc"));
}

// Goes through two troubles in one visit: a model that can't be had, and then a purchase that
// takes long. Either has to show on the screen.
TEST(LateShop, ABuyThatFailsOrWaitsSaysSo) {
  Player player("new");
  OpenOffer(player, 402);
  player.WaitFor("ShopCards/Buy");
  player.Wait(1s);
  // The whole screen is compared with its later self, so any kind of notice will do.
  std::string before = DescribeScreen();
  player.Servers().Break({.Route = "catalogs/{id}/{version}/templates/*", .How = Fault::Kind::Error});
  player.Tap("ShopCards/Buy");
  player.Wait(4s);
  player.Game().TakeErrors();
  EXPECT_NE(DescribeScreen(), before) << "Nothing tells that the model couldn't be had";

  // The first fault has to be lifted, or the model would fail again and the purchase would never
  // be reached. The second one lasts 6 seconds and is looked at after 4.
  player.Servers().Repair();
  player.Servers().Break({.Route = "v2/shop/items/purchase", .How = Fault::Kind::Slow, .Seconds = 6});
  player.Tap("ShopCards/Buy");
  player.Wait(4s);
  EXPECT_TRUE(SeesASpinner()) << "The input is locked, and nothing tells why";
  player.WaitFor("Hud/Shop");
}

// The star stands for a daily reward that can be claimed. It is claimed once so that the star goes
// out, then a day passes at the backend, and the star must be lit and stay so through repeated
// visits to the shop.
TEST(LateShop, ANewDaysRewardKeepsItsStar) {
  constexpr auto Star = "Hud/Missions/Button/Star";
  Player player("new");
  player.WaitFor("Hud/Player");
  player.Wait(1s);
  EXPECT_TRUE(player.SeesNow(Star));
  OpenMissionList(player);
  player.Tap("Daily/Available");
  player.WaitFor(Text("Today"));
  player.Wait(2s);
  player.Tap("BackButton/Button");
  WaitForTheTown(player);
  EXPECT_FALSE(player.SeesNow(Star));

  player.Servers().LetTimePass(std::chrono::hours(24));
  std::string seen;
  for (int visit = 0; visit < 2; ++visit) {
    player.Tap("Hud/Shop");
    player.WaitFor("ShopDashboard");
    player.Wait(1s);
    player.Tap("BackButton/Button");
    // Forty looks, a tenth of a second apart, cover the 4 seconds after the way back. Each adds a
    // star or a dot, so a failure shows when the star came or went, as in "..****" for one that is
    // lit after 0.2 seconds.
    for (int tenth = 0; tenth < 40; ++tenth) {
      player.Wait(0.1s);
      seen += player.SeesNow(Star) ? '*' : '.';
    }
    seen += ' ';
  }
  EXPECT_TRUE(player.SeesNow(Star)) << seen;
  OpenMissionList(player);
  EXPECT_TRUE(player.SeesNow("Daily/Available"));
}

// The link arrives half a second into a claim of 4 seconds. The claim's late answer must still be
// booked, 150 on top of the first 300 coins, without replacing the card that the link has opened.
TEST(LateShop, ALinkThatWasFollowedDuringAClaimKeepsItsScreen) {
  Player player("new");
  FinishTheFirstMission(player);
  player.WaitFor("Hud/Player");
  player.Wait(1s);
  OpenMissionList(player);
  player.Tap("Missions/place-first-decor");
  player.WaitFor("MissionsDetails/place-first-decor/Button");
  player.Wait(1s);
  player.Servers().Break({.Route = "v2/mission/claim-reward", .How = Fault::Kind::Slow, .Seconds = 4, .Times = 1});
  player.Tap("MissionsDetails/place-first-decor/Button");
  player.Wait(0.5s);
  player.Host().SendDeepLink("solvarn://game/shopCard/103");
  player.LeaveFor(2s);
  player.Wait(1.5s);
  player.Wait(15s);
  EXPECT_TRUE(player.SeesNow(Text("Cherry blossom").In("ShopCards")));
  EXPECT_EQ(Owned(player, "Coins"), 450);
}

// Runs once for a link to a card and once for one to a category, each with a player of its own.
// The purchase is already with the backend, so it goes through, and 300 coins less the price of
// 220 leave 80, whichever screen the link has opened.
TEST(LateShop, ALinkThatWasFollowedDuringAPurchaseKeepsItsScreen) {
  for (std::string link : {"shopCard/103", "shopCategory/districts"}) {
    SCOPED_TRACE(link);
    Player player("new");
    OpenOffer(player, 402);
    player.WaitFor("ShopCards/Buy");
    player.Wait(1s);
    player.Servers().Break({.Route = "v2/shop/items/purchase", .How = Fault::Kind::Slow, .Seconds = 4, .Times = 1});
    player.Tap("ShopCards/Buy");
    player.Wait(0.5s);
    player.Host().SendDeepLink("solvarn://game/" + link);
    player.LeaveFor(2s);
    player.Wait(15s);
    bool isCard = link.starts_with("shopCard/");
    EXPECT_TRUE(player.SeesNow(isCard ? Text("Cherry blossom").In("ShopCards") : Target("ShopCategory")));
    EXPECT_EQ(Owned(player, "Coins"), 80);
  }
}

// The payment is confirmed through a status that takes 5 seconds, and the link to the missions
// comes in between. The way back from there must lead to the shop card that was left.
TEST(LateShop, ALinkThatWasFollowedDuringAPaymentKeepsItsScreen) {
  Player player("settler");
  OpenOffer(player, 504);
  player.Tap("ShopCards/Buy");
  player.Servers().Break({.Route = "v2/shop/items/purchase-intent/{transaction}/status",
                          .How = Fault::Kind::Slow,
                          .Seconds = 5,
                          .Times = 1});
  player.Tap("Payment/Pay");
  player.Wait(0.5s);
  player.Host().SendDeepLink("solvarn://game/missionsScreen");
  player.LeaveFor(2s);
  player.Wait(1.5s);
  player.Wait(15s);
  EXPECT_TRUE(player.SeesNow("Missions/Daily"));
  player.Tap("BackButton/Button");
  player.WaitFor("ShopCards/Buy");
}

// Turning the screen moves its centre from 384 to 512, so cards that merely stayed where they were
// would be 128 pixels off. The carousels of the shop and of the missions are both put to this
// test.
TEST(LateShop, ATurnedTabletKeepsTheCardsInTheMiddle) {
  Player player("settler", {.Screen = {768, 1024}});
  player.WaitFor("Hud/Player");
  player.Wait(1s);
  player.Tap("Hud/Shop");
  player.Tap(Text("Town").In("ShopDashboard"));
  player.Tap("ShopCategory/Grid12/Card1");
  player.WaitFor("ShopCards/Offer");
  player.Wait(2s);
  // Swipes on once, so that the card in the middle is one that was scrolled to and not the one
  // that stood there from the start.
  player.Drag("ShopCards/Offer/Card", {-220, 0});
  player.Wait(2s);
  EXPECT_LT(OffCentre<town::shop::CardCellView>(), 3);
  The<Screen>().SetSize({1024, 768});
  player.Wait(2s);
  EXPECT_LT(OffCentre<town::shop::CardCellView>(), 3) << "of the shop";

  The<Screen>().SetSize({768, 1024});
  player.Wait(1s);
  // Three steps back lead from the card through the category and the dashboard to the town.
  for (int back = 0; back < 3; ++back) {
    player.Tap("BackButton/Button");
    player.Wait(1s);
  }
  OpenMissionList(player);
  auto rows = The<World>().FindAll<town::missions::MissionsUICellView>();
  player.Game().Tap(ReachFor(rows.at(1)->Owner()).Point.value());
  player.Wait(2s);
  EXPECT_LT(OffCentre<town::missions::CardCellView>(), 3);
  The<Screen>().SetSize({1024, 768});
  player.Wait(2s);
  EXPECT_LT(OffCentre<town::missions::CardCellView>(), 3) << "of the missions";
}

// Screens pile up here: a shop card, a mission card opened by a link, and a second shop visit
// started from that mission. Each step back must uncover the one before, down to the Cherry
// blossom.
TEST(LateShop, TheWayBackLeadsToTheCardThatWasLeft) {
  Player player("new");
  Json entries = Json::array();
  entries.push_back({{"Id", 1101}, {"IsCollected", true}});
  player.Servers().Change({{"MissionLog", {{"Entries", entries}}}});
  OpenOffer(player, 103);
  player.WaitFor(Text("Cherry blossom").In("ShopCards"));
  player.Wait(1s);
  player.Host().SendDeepLink("solvarn://game/missionCard/build-bakery");
  player.WaitFor("MissionsDetails/build-bakery/Title");
  player.Wait(1s);
  player.Tap(Text("Go to the shop"));
  player.WaitFor("ShopCards/Buy");
  player.Wait(1s);
  player.Tap("BackButton/Button");
  player.WaitFor("MissionsDetails/build-bakery/Title");
  player.Wait(1s);
  player.Tap("BackButton/Button");
  player.Wait(3s);
  EXPECT_TRUE(player.SeesNow(Text("Cherry blossom").In("ShopCards")));
}

TEST(LateShop, ALinkToWhatIsNoLongerSoldSaysSo) {
  Player player("new");
  // Announced before the link is followed, because the unknown number also puts an error in the
  // log.
  player.ExpectError("can't get item data for shop item 9999");
  WaitForTheTown(player);
  FollowLink(player, "shopCard/9999");
  player.WaitFor(Text("That isn’t in the shop any more."));
  player.Picture("late/no-longer-sold");
  player.WaitFor("Hud/Player");
}

TEST(LateShop, ACardThatIsStillUnknownShowsNothingButTheWait) {
  Player player("new");
  WaitForTheTown(player);
  // Set after the town has loaded, so that its single use is spent on what the card asks for.
  player.Servers().Break({.Route = "v2/shop/items", .How = Fault::Kind::Slow, .Seconds = 5, .Times = 1});
  FollowLink(player, "shopCard/128");
  player.WaitFor("ShopCards/Loading");
  player.Wait(1s);
  player.Picture("late/unknown-card");
  EXPECT_FALSE(player.SeesNow("ShopCards/Offer/Card/About"));
  player.WaitFor("ShopCards/Earn");
}

// News from the backend comes while the finger is down on a row. Pressing and releasing are
// therefore separate steps with the notice between them, and the release must still open the
// mission.
TEST(LateShop, ATapOutlastsANewLog) {
  Player player("settler");
  player.WaitFor("Hud/Player");
  player.Wait(1s);
  OpenMissionList(player);
  auto rows = The<World>().FindAll<town::missions::MissionsUICellView>();
  player.Game().Press(ReachFor(rows.at(0)->Owner()).Point.value());
  player.Servers().Notify({{"missionId", 405}});
  player.Wait(0.3s);
  player.Game().Release();
  player.Wait(2s);
  EXPECT_TRUE(player.SeesNow("MissionsDetails"));
}

}  // namespace journeys
