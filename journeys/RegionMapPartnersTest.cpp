/*
 * Walks through the partners' sheets, their news and their houses on the region map, and through
 * subscribing from several menus. The tests steer by the ids of the state machine: a tap or a
 * change at the backend starts something, and WaitForState holds the journey until the matching
 * state is reached. Faults are set on single routes or on all the servers, before the step they
 * should meet. The order of the waits matters, since many targets exist only in their own state.
 */
#include "engine/scene/World.h"
#include "game/core/graph/StateMachine.h"
#include "game/legacy/products/BuildingView.h"
#include "journeys/player/RegionMap.h"

namespace journeys {

namespace {

using core::graph::StateMachine;

// Reads the state of this very moment. WaitForState would be content with a state that comes
// later.
std::string State() { return StateMachine::GetActiveNode()->StateId; }

// Waits for the town's own menu and presses one of its buttons.
void Open(Player& player, const char* button) {
  WaitForState(player, "main_screen_idle");
  player.Tap(button);
}

void WaitForTheTaxiStop(Player& player) {
  player.WaitUntil("the taxi stop is in the middle of the screen", [] {
    auto buildings = The<World>().FindAll<legacy::BuildingView>();
    // The projection lets the search compare the AssetKey of each view that a Ref points to.
    auto stop = std::ranges::find(buildings, "buildings/bus-stop_02_01", &legacy::BuildingView::AssetKey);
    // As long as the house isn't there the search gives end(), which counts as not yet, so the
    // wait goes on instead of reading a missing view.
    return stop != buildings.end() && IsInTheMiddle((*stop)->GetTransform().Position());
  });
}

}  // namespace

TEST(RegionMapPartners, OneOpensOnceItsServiceIsUsedAndRisesWithIt) {
  Player player("settler", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  Open(player, "MainMenu/Services");
  WaitForState(player, "landing_service_idle");
  player.Wait(1s);
  player.Picture("partners/list");
  EXPECT_EQ(player.Read("Summary/Number"), "3");

  player.Drag("Partners/List", {0, 330});
  player.Tap(Text("How to hail a taxi"));
  WaitForState(player, "locked_service_idle");
  player.WaitFor(Text("Take a ride, and the taxi stop opens"));
  player.Wait(1s);
  player.Picture("partners/locked");
  player.Tap("LockedPartner/Button");
  // The service is used for the first time while the partner is still locked. That is what lets
  // the link in the list lead to the unlocked sheet below.
  player.Tap("Host/Page/Action");
  player.Wait(1s);
  player.Tap("Host/Page/Close");
  WaitForState(player, "landing_service_idle");
  player.Tap(Text("To the taxi stop"));

  WaitForState(player, "unlocked_service_idle");
  player.WaitFor(Text("Where to, please?"));
  player.Wait(1s);
  player.Picture("partners/open");
  player.Drag("Partner/Scroll", {0, 200});
  player.Tap("Partner/Rewards/Capsule");
  WaitForState(player, "service_to_reward_hint");
  player.Wait(1s);
  player.Picture("partners/hint");
  player.Tap("RewardHint/Primary");
  WaitForState(player, "unlocked_service_idle");
  player.WaitFor("Partner/Rewards/Capsule");
  EXPECT_FALSE(player.SeesNow("CloseButton/Face")) << "the sheet has its own";
  player.Drag("Partner/Scroll", {0, -150});
  // With the use from the locked sheet these make three, after which the level has to read 2.
  for (int use = 0; use < 2; ++use) {
    player.Tap("Partner/Button");
    player.Tap("Host/Page/Action");
    player.Wait(1s);
    player.Tap("Host/Page/Close");
  }
  player.WaitUntil("it has risen", [&] { return player.Read("Partner/Level/Number") == "2"; });
  player.Tap("Partner/Header/Close");
  WaitForState(player, "landing_service_idle");
  player.Tap("Partners/Header/Close");
  WaitForState(player, "main_screen_idle");
  // The news doesn't break into the sheets: the town's idle state comes first, and only then the
  // state that tells of the event. Closing that page must bring the camera to the new house.
  WaitForState(player, "main_to_service_events");
  player.Tap("CloseButton/Face");
  WaitForTheTaxiStop(player);
}

TEST(RegionMapPartners, APageThatFailsIsToldOnlyToWhoIsStillThere) {
  constexpr auto Route = "v1/partners/*";
  Player player("settler", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  player.Servers().Break({.Route = Route, .How = Fault::Kind::Silence});
  Open(player, "MainMenu/Services");
  player.Tap(Text("Into the burger bar"));
  WaitForState(player, "unlocked_service_idle");
  player.Tap("Partner/Header/Close");
  WaitForState(player, "landing_service_idle");
  // The sheet was closed while its route kept silent, so a failure that arrives during this minute
  // finds nobody in it and must not be shown.
  player.Wait(60s);
  EXPECT_FALSE(player.SeesNow("CommonError"));

  // A 503 isn't told, so they wait.
  player.Servers().Break({.Route = Route, .Status = 503});
  player.Tap(Text("Into the burger bar"));
  player.Wait(5s);
  // Nothing is tapped after the repair, so the open sheet has to get its page by itself.
  player.Servers().Repair();
  player.WaitFor(Text("Still hungry?"));
  player.Tap("Partner/Header/Close");
  WaitForState(player, "landing_service_idle");

  player.Servers().Break({.Route = Route});
  player.Tap(Text("Into the burger bar"));
  // This time the player stays in the sheet and the fault is not a 503, so the error has to be
  // told.
  player.WaitFor("CommonError");
}

TEST(RegionMapPartners, WhatIsNewIsToldOnceAndLeadsThere) {
  Player player("settler", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  WaitForState(player, "main_screen_idle");
  // Three partners get a use before any news is told. The page that comes must have the taxi
  // stop's text, though its partner is neither the first nor the last of them.
  for (auto partner : {"PANTRIX", "CABBO", "SHOWVIK"}) {
    player.Servers().Control(HttpMethod::Post, fmt::format("players/settler/services/{}", partner));
  }
  WaitForState(player, "main_to_service_events");
  player.WaitFor(Text("The taxi stop is open!"));
  player.Wait(1s);
  player.Picture("partners/news");
  // The route fails once, just before the news is left. Even so, the news must not return after
  // the reload below.
  player.Servers().Break({.Route = "v1/partners/events/shown", .Times = 1});
  player.Tap("EventPage/Button");
  WaitForState(player, "unlocked_service_idle");
  player.WaitFor(Text("Where to, please?"));
  player.Tap("Partner/Header/Close");
  WaitForTheTaxiStop(player);
  ReloadTheRegionMap(player);
  // The main screen is reached before news would show, so the state is read only after these
  // seconds. Waiting for the state would pass too early.
  player.Wait(3s);
  EXPECT_EQ(State(), "main_screen_idle");
}

TEST(RegionMapPartners, NewsThatCameWhileTheLineWasBrokenAreToldAndBringTheirHouse) {
  Player player("settler", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  WaitForState(player, "main_screen_idle");
  player.Servers().Kill();
  player.Wait(5s);
  player.Servers().Revive();
  player.Servers().Control(HttpMethod::Post, "players/settler/services/CABBO");
  // The products fail twice, so the house can appear only if they are asked for again after that.
  player.Servers().Break({.Route = "v1/map/products", .Times = 2});
  WaitForState(player, "main_to_service_events");
  player.Tap("CloseButton/Face");
  player.WaitUntil("the taxi stop is there", [] { return !Target("bus-stop").FindAll().empty(); });
}

TEST(RegionMapPartners, ANewHouseIsShownAndNoEqualPresentOfASeason) {
  Player player("settler", {.IsRegionMap = true});
  std::vector<std::string> presents(1, "buildings/stadium");
  player.Servers().Change({{"Purchases", {{"Gifts", presents}, {"Unplaced", presents}}}});
  WaitForTheRegionMap(player);
  // Hands out positions and not views, so that a place found before the reload can be compared
  // with those found after it.
  auto findStadiums = [] {
    std::vector<Vec3> places;
    for (auto& building : The<World>().FindAll<legacy::BuildingView>()) {
      if (building->AssetKey == "buildings/stadium_08_01") places.push_back(building->GetTransform().Position());
    }
    return places;
  };
  // The position of the present is kept before the service is used, because the new house has the
  // same asset key and only its place tells the two apart.
  auto present = findStadiums().at(0);
  player.Servers().Control(HttpMethod::Post, "players/settler/services/GLINTRA_SCORE");
  ReloadTheRegionMap(player);
  WaitForState(player, "main_to_service_events");
  player.Tap("CloseButton/Face");
  player.WaitUntil("the new house is in the middle of the screen", [&] {
    // A stadium in the middle isn't enough: one that stands where the present stood is passed
    // over.
    return std::ranges::any_of(findStadiums(), [&](Vec3 place) { return place != present && IsInTheMiddle(place); });
  });
}

TEST(RegionMapPartners, TheMenuComesBackToWhoDoesntSubscribeAndTheTownToWhoDoes) {
  Player player("settler", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  // The first row names std::array so that the type of the list can be deduced, and the other rows
  // follow it. Each holds the state that opens a menu, the prefix of its targets, and the state in
  // which it rests.
  for (auto [way, menu, state] : {std::array{"glintra_landing_screen_show", "GlintraLanding", "glintra_landing_idle"},
                                  {"resources_screen_show", "Coins", "resources_screen_idle"},
                                  {"user_screen_show", "UserMenu", "user_screen_idle"}}) {
    WaitForState(player, "main_screen_idle");
    StateMachine::ChangeState(way);
    WaitForState(player, state);
    player.Wait(1s);
    player.Picture(std::string("partners/") + menu);
    TapSubscribe(player, menu);
    player.Tap("Prompt/No");
    // Declining must lead back to the menu and not to the town. Closing it then gives the next
    // round the main screen it waits for.
    WaitForState(player, state);
    player.Tap(std::string(menu) + "/Header/Close");
  }

  // From a sheet that lies over another one.
  Open(player, "MainMenu/Services");
  player.Tap(Text("Into the burger bar"));
  player.WaitFor(Text("Still hungry?"));
  TapSubscribe(player, "Partner");
  // The servers go down between the prompt and the answer. The first Yes must leave the player in
  // the sheet with the prompt still open, as the second Yes is tapped without opening it again.
  player.Servers().Kill();
  player.Tap("Prompt/Yes");
  WaitForState(player, "unlocked_service_idle");
  player.Servers().Revive();
  player.Tap("Prompt/Yes");
  WaitForState(player, "payment_success_idle");
  player.Picture("partners/subscribed");
  player.Tap("Subscribed/Back");
  // The loading screen is awaited first, so that the next wait is for the town that comes after
  // it.
  player.WaitFor("GlobalUI/Loading");
  WaitForTheRegionMap(player);

  Open(player, "MainMenu/Services");
  player.WaitFor("Summary/Number");
  // The summary has been awaited before this, so a missing button can't just mean that the list
  // isn't there yet.
  EXPECT_FALSE(player.SeesNow("Summary/Subscribe"));
}

TEST(RegionMapPartners, ASubscriberIsKnownThoughTheBackendFailsAtFirst) {
  Player player("mayor", {.IsRegionMap = true});
  // The fault is set before the town is awaited and repaired only afterwards. The subscriber's
  // menu entry then has to appear without a reload.
  player.Servers().Break({.Route = "v1/user/glintra-info"});
  WaitForTheRegionMap(player);
  player.Servers().Repair();
  player.WaitFor("MainMenu/DailyAchievements/Face");
}

TEST(RegionMapPartners, WhoSubscribesAfterALongAbsenceIsWelcomedOverTheNextTown) {
  Player player("settler", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  Open(player, "MainMenu/Services");
  player.Tap("Partners/Subscribe");
  player.WaitFor("Prompt/Yes");
  player.LeaveFor(400s);
  WaitForTheRegionMap(player);
  WaitForState(player, "main_screen_idle");
  // Nobody opens the prompt again after the absence, so it has to outlast the 400 seconds and the
  // return to the town.
  player.Tap("Prompt/Yes");
  player.Tap("Subscribed/Back");
  player.WaitFor("GlobalUI/Loading");
  WaitForTheRegionMap(player);
  WaitForState(player, "main_screen_idle");
}

}  // namespace journeys
