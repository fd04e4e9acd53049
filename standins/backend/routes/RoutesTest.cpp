/*
 * Tests energy, levels, loot, startup and the legacy town through the backend's routes. Two
 * additions of its own help: a listener that writes down events while a test asks for it, and a
 * route that charges whatever loot it is sent, so that a test can spend without buying anything.
 */
#include "standins/backend/Event.h"
#include "standins/backend/Route.h"
#include "standins/backend/routes/Loot.h"
#include "standins/backend/test/TestBackend.h"

namespace standins::backend {

using namespace std::chrono_literals;

namespace {

// Points to a list that belongs to the running test. It must be null again before that list is
// gone, or a later event would be written into freed memory.
std::vector<std::string>* heardEvents = nullptr;

ON_EVENT(NoteForTest) {
  if (heardEvents) heardEvents->push_back(fmt::format("{} {} {}", event.Name, event.Amount, event.Subject));
}

ROUTE(Post, "test/pay") {
  Charge(call, call.Body<Loot>());
  return {};
}

// The amount, and in how many seconds the next point returns; -1 for never.
std::pair<int, int> EnergyAt(TestBackend& backend) {
  Json energy = backend.Get("v1/user/action-points");
  return {energy["currentAmount"],
          energy["nextPointRestoredInSec"].is_null() ? -1 : int(energy["nextPointRestoredInSec"])};
}

}  // namespace

TEST(BackendEnergy, OnePointReturnsInEachPeriodFromTheMomentThatOneIsMissing) {
  TestBackend backend;
  backend.Now += 1h;
  // The hour at full energy isn't saved up: the count starts only when a point is missing.
  EXPECT_EQ(EnergyAt(backend), std::pair(100, -1));

  backend.Post("test/pay", {{"Energy", 10}});
  backend.Now += 119500ms;
  // A point takes 120 seconds. After 119.5 of them half a second is left, which is rounded up to
  // 1.
  EXPECT_EQ(EnergyAt(backend), std::pair(90, 1));
  backend.Now += 150500ms;
  // 270 seconds have passed since the spending: two whole periods and 30 seconds of the third,
  // which leaves 90.
  EXPECT_EQ(EnergyAt(backend), std::pair(92, 90));
  backend.Post("test/pay", {{"Energy", 1}});
  EXPECT_EQ(EnergyAt(backend), std::pair(91, 90)) << "Spending doesn't send back the point that is on its way";

  backend.Now -= 1h;
  // The wait starts over with a full period, instead of growing by the hour that was taken back.
  EXPECT_EQ(EnergyAt(backend), std::pair(91, 120)) << "A clock that is put back takes nothing away";
  backend.Now += 20 * 24h;
  EXPECT_EQ(EnergyAt(backend), std::pair(100, -1));
}

TEST(BackendEnergy, RewardsGoBeyondTheCapacity) {
  TestBackend backend("settler");
  backend.Control(HttpMethod::Post, "players/settler/loot", {{"Energy", 70}});
  backend.Now += 1h;
  // Nothing returns above the capacity, and nothing is cut off either, so the hour changes
  // nothing.
  EXPECT_EQ(EnergyAt(backend), std::pair(112, -1));
}

TEST(BackendLevels, ProgressStaysBelowItsTargetAndIsTheUsersExperience) {
  TestBackend backend;
  // Level 1 takes 50 and level 2 takes 100, so 155 is level 3 with 5 of its 160. At level 30 the
  // progress stops one short of the target, however much experience there is.
  std::array<int, 4> cases[] = {
      // experience, level, current, target
      {0, 1, 0, 50}, {49, 1, 49, 50}, {50, 2, 0, 100}, {155, 3, 5, 160}, {9'000'000, 30, 9999, 10000},
  };
  for (auto [experience, level, current, target] : cases) {
    backend.Change({{"Career", {{"Experience", experience}}}});
    Json counter = {{"current", current}, {"target", target}};
    EXPECT_EQ(backend.Get("v1/main-screen")["currentLevel"],
              Json({{"currentLevel", level}, {"progress", {{"counter", counter}}}}));
    // This is the progress within the level, not the sum: 5 for an experience of 155.
    EXPECT_EQ(backend.Get("v1/user")["experience"], current);
  }
}

TEST(BackendLoot, WhatIsDeliveredIsWhatThePlayerHasAndWhatIsTold) {
  TestBackend backend;
  std::vector<std::string> events;
  heardEvents = &events;
  Json loot = {{"Experience", 7}, {"Coins", 20}, {"Fish", 3}, {"Points", 5}};
  Json delivered = backend.Control(HttpMethod::Post, "players/new/loot", loot);
  // A negative price pays nothing out and isn't told: the coins stay at 300 + 20, and only the
  // fish appears among the events.
  backend.Post("test/pay", {{"Fish", 1}, {"Coins", -50}});
  heardEvents = nullptr;

  // Compared as text, so the order of the keys counts, and so do the empty lists.
  EXPECT_EQ(ToText(delivered), R"({"experience":7,"glintraPoints":5,"actionPoints":{"points":0},)"
                               R"("currencies":[{"type":"COINS","value":20},{"type":"FISH","value":3}],"resources":20,)"
                               R"("promocodes":[],"match3Items":[],"externalLootPieces":[]})");
  Json resources = backend.Get("v1/user/resources");
  EXPECT_EQ(resources["coinsAmount"], 320);
  EXPECT_EQ(resources["fishAmount"], 2);
  EXPECT_EQ(backend.Get("v1/user/glintra-info")["userGlintraPoints"]["pointsAmount"], 5);
  EXPECT_THAT(events, testing::ElementsAre("Earned 7 Experience", "Earned 20 Coins", "Earned 3 Fish", "Earned 5 Points",
                                           "Spent 1 Fish"));
}

TEST(BackendStartup, OnePlayersTogglesMayDifferFromEverybodys) {
  TestBackend backend("settler");
  backend.Change({{"Experiments", {{"Toggles", {{"toggle-daytime", false}}}}}});
  Json own = backend.Get("v2/app/version-info")["featureToggles"];
  // Sent without a token, so the answer is the one for everybody.
  Json common =
      ParseWireJson(backend.SendAs("", HttpMethod::Get, "v2/app/version-info").Response.Body)["featureToggles"];

  EXPECT_EQ(common["toggle-daytime"], true);
  EXPECT_EQ(own["toggle-daytime"], false);
  // Only the toggle that was changed differs; the player's others remain.
  EXPECT_EQ(own["toggle-mining"], true);
}

// A game that runs past midnight knows yesterday's.
TEST(BackendStartup, OneOfTheNewsIsOnEachDayAndNoneDuringTheFirstSteps) {
  for (auto& [player, count] : std::map<std::string, int>{{"settler", 1}, {"new", 0}}) {
    TestBackend backend(player);
    Json toggles = backend.Get("v2/app/version-info")["featureToggles"];
    int on = 0;
    // Which one is on depends on the day, so they are only counted. `at` throws if one is missing,
    // so both must be there even when they are off.
    for (auto news : {"toggle-news-stars", "toggle-news-winter"}) on += toggles.at(news) == true;
    EXPECT_EQ(on, count) << player;
  }
}

TEST(BackendStartup, WhatEverybodyIsToldOfTheirVersionCanBeChanged) {
  TestBackend backend;
  backend.Control(HttpMethod::Put, "version", {{"isRegionAllowed", false}});
  // The change must outlast a restart, and the fields it doesn't name keep their values.
  backend.Restart();
  Json version = ParseWireJson(backend.SendAs("", HttpMethod::Get, "v2/app/version-info").Response.Body);
  EXPECT_EQ(version["isRegionAllowed"], false);
  EXPECT_EQ(version["isVersionAllowed"], true);
}

TEST(BackendLegacyTown, OnlyTheQuestionWhetherThereIsOneIsRefused) {
  TestBackend backend;
  constexpr auto Path = "v1/map/legacy/snapshot";
  EXPECT_EQ(backend.Send(HttpMethod::Head, Path).Response.Status, 404);
  // Asked for the contents, a player without such a town gets an empty list and not an error.
  EXPECT_EQ(ToText(backend.Get(Path)), R"({"items":[]})");

  backend.Change({{"LegacyTown", {{"Spots", {{"s1", "mill"}}}}}});
  EXPECT_EQ(backend.Send(HttpMethod::Head, Path).Response.Status, 200);
  EXPECT_EQ(ToText(backend.Get(Path)), R"({"items":[{"assetKey":"mill","spot":{"name":"s1"}}]})");
}

}  // namespace standins::backend
