/*
 * Takes missions from their card through the task to the claimed reward, also while partners
 * report from outside, the network fails or the player is away. Progress is written straight into
 * the servers' mission log, and cards are reached by a link, from the list or because a finished
 * mission brings its own. The purse on the servers is the measure for whether a reward was given
 * once, twice or not at all. Delays of the claim are set so that its answer falls behind a page of
 * the host or into an absence, and the order of waits in those tests is part of the case.
 */
#include "engine/net/Network.h"
#include "journeys/player/Ground.h"
#include "journeys/player/Town.h"

namespace journeys {

namespace {

// The title alone may appear while the card is still moving in, so another second passes before
// anything is tapped or pictured.
void OpenMissionCard(Player& player, const std::string& businessId) {
  player.Host().SendDeepLink("solvarn://game/missionCard/" + businessId);
  player.WaitFor("MissionsDetails/" + businessId + "/Title");
  player.Wait(1s);
}

// As if the player had done what these ask for, which is one thing each. All that they finished long ago makes room for
// as many more.
void FinishMissions(Player& player, std::initializer_list<int> ids, int longAgo = 0) {
  Json entries = Json::array();
  for (int id : ids) entries.push_back({{"Id", id}, {"Current", 1}});
  // These ids are 1101, 2101, 3101 and so on, so they stay distinct from each other and from the
  // missions that the tests finish.
  for (int day = 1; day <= longAgo; ++day) entries.push_back({{"Id", day * 1000 + 101}, {"IsCollected", true}});
  player.Servers().Change({{"MissionLog", {{"Entries", entries}}}});
}

constexpr int FirstBuilding = 401, NextLevel = 701;

}  // namespace

TEST(Missions, TheButtonLeadsToTheShopAndBuildingBringsTheCard) {
  Player player("new", {.ShowsFinishedMissions = true});
  FinishMissions(player, {}, 1);
  player.WaitFor("Hud/Player");
  OpenMissionCard(player, "place-first-decor");
  player.Tap("MissionsDetails/place-first-decor/Button");
  player.WaitFor("ShopDashboard");
  OpenMissionCard(player, "build-bakery");
  player.Picture("missions/building-card");
  player.Tap(Text("Go to the shop"));
  player.Tap("ShopCards/Buy");
  PlaceInTheCentre(player);
  player.WaitFor("Hud/Shop");
  player.Wait(2s);
  // Looks at once instead of waiting: two seconds after the building is placed the card must not
  // have come yet.
  EXPECT_FALSE(player.SeesNow("MissionsDetails")) << "They want to see their bakery first";

  player.Tap("MissionsDetails/place-first-decor/Button");
  player.WaitFor("MissionsDetails/build-bakery/Done");
  player.Wait(2s);
  // The bakery costs 250 and the first mission pays 150, so 200 remain. The bakery's own reward is
  // not claimed here.
  EXPECT_EQ(Owned(player, "Coins"), 300 - 250 + 150);
}

TEST(Missions, APartnersPageAdvancesTwoAndTheItemThatOneRewardsIsPlacedForFree) {
  Player player("settler", {.ShowsFinishedMissions = true});
  player.WaitFor("Hud/Player");
  OpenMissionCard(player, "grand-tour");
  player.Picture("missions/partner-card");
  player.Tap(Text("Open Movaro"));
  for (int trips = 1; trips <= 2; ++trips) {
    player.Tap("Page/Action");
    // The points go from 150 to 160 and then to 170. Waiting for them after each tap keeps the two
    // trips apart.
    player.WaitUntil("the points are added", [&] { return Owned(player, "Points") == 150 + 10 * trips; });
  }
  player.Wait(0.5s);
  player.Picture("missions/partner-page");
  player.Tap(Text("Go back"));
  player.WaitFor(Text("Claim reward"));
  player.Tap("BackButton/Button");

  player.WaitUntilGone("BackButton/Button");
  player.WaitFor(Text("Claim reward"));
  player.Wait(2s);
  player.Picture("missions/finished");
  player.Tap("MissionsDetails/grand-tour/Button");
  player.Tap("MissionsDetails/use-movaro/Button");
  player.WaitFor("Hud/Shop");
  // Two trips brought 10 points each, and claiming the two cards brings 20 more, which makes 190.
  EXPECT_EQ(Owned(player, "Points"), 150 + 20 + 20);

  player.Host().SendDeepLink("solvarn://game/shopCard/176");
  player.Tap("ShopCards/Place");
  PlaceInTheCentre(player);
  player.WaitFor("Decors/pirate-ship");
  player.WaitFor("Hud/Shop");
  // Still 190, so the ship that came as a reward has cost nothing when it was placed.
  EXPECT_EQ(Owned(player, "Points"), 190);
}

TEST(Missions, WhatAPartnerReportsInAnOutageIsThereAfterwards) {
  Player player("settler", {.ShowsFinishedMissions = true});
  auto report = [&](const char* partner) {
    player.Servers().Control(HttpMethod::Post, fmt::format("players/settler/services/{}", partner));
  };
  WaitForTheTown(player);
  The<Network>().SetOffline(true);
  player.Wait(1s);
  report("tradory");
  The<Network>().SetOffline(false);
  // The report was made while the game was offline, so the 10 points on top of 150 can show up
  // only after it has caught up.
  player.WaitFor(Text("160").In("Host/Plaque"));

  // The socket stays.
  player.Servers().Break({.Route = "*", .Status = 503});
  report("MOVARO");
  player.Wait(5s);
  player.Servers().Repair();
  player.WaitFor("MissionsDetails/use-movaro/Button");
  EXPECT_EQ(player.CountRequests("SHOW_ERROR"), 0);
  player.Game().TakeErrors();
}

TEST(Missions, TwoFinishedOnesComeOneAfterTheOtherAlsoAfterAnAbsence) {
  Player player("new", {.ShowsFinishedMissions = true});
  FinishMissions(player, {FirstBuilding, NextLevel});
  player.WaitFor("MissionsDetails/place-first-decor/Button");
  player.Wait(1s);
  // The first card is up and unclaimed when the player leaves, so both cards still have to come
  // after the return.
  player.LeaveFor(30s);
  player.Tap("MissionsDetails/place-first-decor/Button");
  player.Tap("MissionsDetails/rise-1/Button");
  player.WaitFor("Hud/Missions/Button");
  EXPECT_EQ(Owned(player, "Coins"), 300 + 150 + 200);
  OpenMissionList(player);
}

TEST(Missions, ACardWhoseRewardComesBehindAPageOfTheHostIsGoneAfterwards) {
  struct {
    bool ComesByItself;
    Seconds PageStays;
  } cases[] = {{true, 6s}, {false, 6s}, {false, 2.3s}};
  // The answer to the claim takes 3s and the page opens 1s after the tap. A page that stays 6s
  // covers the answer completely. One that stays 2.3s closes at about 3.3s, just after the answer,
  // while the card may still be reacting to it. A new player for each case keeps them independent.
  for (auto [comesByItself, pageStays] : cases) {
    Player player("new", {.ShowsFinishedMissions = comesByItself});
    FinishMissions(player, {FirstBuilding});
    if (!comesByItself) {
      player.WaitFor("Hud/Player");
      OpenMissionCard(player, "place-first-decor");
    }
    player.Servers().Break({.Route = "v2/mission/claim-reward", .How = Fault::Kind::Slow, .Seconds = 3, .Times = 1});
    player.Tap(Text("Claim reward"));
    player.Wait(1s);
    player.Host().Send("OVERLAY_SHOWN");
    player.Wait(pageStays);
    player.Host().Send("OVERLAY_HIDDEN");
    player.WaitFor("Hud/Missions/Button");
  }
}

TEST(Missions, ACardFromTheListStaysWithWhoReadsItThoughItsMissionIsGone) {
  Player player("new");
  OpenMissionList(player);
  player.Tap("Missions/place-first-decor");
  player.WaitFor("MissionsDetails/place-first-decor/Title");
  // The mission is collected behind the game's back, as on another device, and the notice below
  // makes the game learn of it while the card is open.
  player.Servers().Change({{"MissionLog", {{"Entries", {{{"Id", FirstBuilding}, {"IsCollected", true}}}}}}});
  player.Servers().Notify({{"missionId", FirstBuilding}});
  player.Wait(3s);
  EXPECT_TRUE(player.SeesNow("MissionsDetails/place-first-decor/Title"));
}

TEST(Missions, ARewardCountsOnceThoughThePlayerHasBeenAwayDuringItsClaim) {
  Player player("new", {.ShowsFinishedMissions = true});
  FinishMissions(player, {FirstBuilding});
  // The claim takes 6s, and the page and the absence together last about 3s, so the answer is
  // still to come when the player is back.
  player.Servers().Break({.Route = "v2/mission/claim-reward", .How = Fault::Kind::Slow, .Seconds = 6, .Times = 1});
  player.Tap(Text("Claim reward"));
  player.Host().Send("OVERLAY_SHOWN");
  player.Wait(1s);
  player.LeaveFor(1s);
  player.Wait(1s);
  player.Host().Send("OVERLAY_HIDDEN");
  player.WaitFor("Hud/Missions/Button");
  // Compares the shown coins with those on the servers, so a reward that the screen adds twice is
  // noticed.
  EXPECT_EQ(player.Read("Hud/Coins"), std::to_string(Owned(player, "Coins")));
}

TEST(Missions, AFailedClaimGivesNothingAndTheNextExactlyOneReward) {
  Player player("new", {.ShowsFinishedMissions = true});
  FinishMissions(player, {FirstBuilding});
  player.Servers().Break({.Route = "v2/mission/claim-reward"});
  player.ExpectError("claim-reward");
  player.Tap(Text("Claim reward"));
  player.WaitFor("Host/Error/Button");
  // The failed claim must not change the purse. After the repair one claim brings the 150, and a
  // second one hidden in a retry would make 600.
  EXPECT_EQ(Owned(player, "Coins"), 300);

  player.Servers().Repair();
  player.Tap("Host/Error/Button");
  player.WaitForTheGame();
  player.Tap(Text("Claim reward"));
  player.WaitFor("Hud/Missions/Button");
  EXPECT_EQ(Owned(player, "Coins"), 300 + 150);
}

TEST(Missions, TheDaysRewardIsClaimedOnceAndTheSeventhLeadsIntoANewWeek) {
  Player player("new");
  // Six days are already claimed, so today's reward is the seventh and the next day begins a new
  // week.
  player.Servers().Change({{"EverydayClaims", {{"Count", 6}}}});
  OpenMissionList(player);
  player.Picture("missions/list");
  player.Tap("Daily/Available");
  player.Tap(Text("Today"));
  EXPECT_EQ(Owned(player, "Points"), 25);
  player.Picture("missions/list-claimed");

  // The restart comes a day later, which makes a further reward available.
  player.Restart(24h);
  OpenMissionList(player);
  player.Tap("Daily/Available");
  player.WaitFor(Text("Today"));
  EXPECT_EQ(Owned(player, "Coins"), 300 + 150);
}

TEST(Missions, CardsArePagedAndSwipedAwayInEveryShapeAndLanguage) {
  for (auto [language, screen] : {std::pair{"ru", IntVec2(320, 568)}, {"kk", IntVec2(768, 1024)}}) {
    Player player("new", {.Language = language, .Screen = screen});
    FinishMissions(player, {FirstBuilding}, 20);
    OpenMissionList(player);
    player.Picture(fmt::format("missions/list-{}", language));
    player.Tap("Missions/place-first-decor");
    player.WaitFor("MissionsDetails/place-first-decor/Button");
    // A tap in the corner must not close the card, as the drag below still takes hold of it.
    player.Game().Tap({5, 5});
    player.Wait(1s);
    player.Picture(fmt::format("missions/cards-{}", language));
    player.Drag("MissionsDetails/place-first-decor/Task", {-250, 0});
    player.Wait(1s);
    player.Picture(fmt::format("missions/cards-next-{}", language));

    OpenMissionCard(player, "grand-tour");
    player.Picture(fmt::format("missions/locked-{}", language));
    player.Drag("MissionsDetails/grand-tour/Title", {0, -400});
    // The list has to be there again once the card is swiped away.
    player.WaitFor("Missions/Daily");
  }
}

}  // namespace journeys
