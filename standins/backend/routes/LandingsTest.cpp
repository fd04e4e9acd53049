/*
 * Plays the older town's seasons through the backend's routes, with a clock that the tests move by
 * hand, and checks which of them a player sees and what their targets pay. The helpers let days
 * pass and look up the id of a running season, which then becomes part of the path for its
 * targets. What is listed depends on the clock and on the player's stored state, so the tests
 * prepare both before they ask.
 */
#include "standins/backend/Event.h"
#include "standins/backend/Route.h"
#include "standins/backend/test/TestBackend.h"

namespace standins::backend {

using namespace std::chrono_literals;

namespace {

// Lets a test raise an event by its name alone, without a subject, as if the player had done
// something.
ROUTE(Post, "test/tell/{event}") {
  Tell(call, {call.Path("event")});
  return {};
}

// No token lasts for long.
void LetPass(TestBackend& backend, TimeSpan time, std::string player = "settler") {
  // The clock has to move before the sign-in, or the new token would be as old as the time that
  // passes.
  backend.Now += time;
  backend.SignIn(std::move(player));
}

// The id of a running season by its landing; empty while there is none.
std::string FindSeason(TestBackend& backend, const std::string& landing) {
  Json list = backend.Get("v1/seasonal-events/main");
  for (auto& season : list["events"]) {
    // The list also has seasons that are announced up to a day before they begin. Those that are
    // over aren't in it.
    bool isRunning = season.value("startAt", 0) <= int(list["currentTimestamp"]);
    if (season["landingId"] == landing && isRunning) return season["seasonalBusinessId"];
  }
  return {};
}

// On its first day.
std::string WaitForSeason(TestBackend& backend, const std::string& landing) {
  // Looks before each step, so it stops on the day the season first shows up, and gives up after
  // 189 days. The backend has to be the settler's, as LetPass signs in its default player.
  for (int day = 0; day < 27 * 7 && FindSeason(backend, landing).empty(); ++day) LetPass(backend, 24h);
  return "v2/seasonal-events/" + FindSeason(backend, landing);
}

int CoinsOf(TestBackend& backend) { return backend.Get("v1/user/resources")["coinsAmount"]; }

}  // namespace

TEST(BackendSeasons, TwoRunAtATimeUntilAllHaveHadTheirTurn) {
  TestBackend backend("settler");
  std::set<std::string> landings;
  int daysWithoutTrader = 0;
  for (int day = 0; day < 26 * 7; ++day, LetPass(backend, 24h)) {
    Json list = backend.Get("v1/seasonal-events/main");
    std::set<std::string> running;
    for (auto& season : list["events"]) {
      EXPECT_GT(season["endAt"], list["currentTimestamp"]);
      if (season["startAt"] <= list["currentTimestamp"]) running.insert(season["landingId"]);
    }
    EXPECT_EQ(running.size(), 2);
    // Merging takes elements out of its source, so it gets a copy; the next line still needs the
    // whole set.
    landings.merge(std::set(running));
    daysWithoutTrader = running.contains("trader") ? 0 : daysWithoutTrader + 1;
    EXPECT_LE(daysWithoutTrader, 14) << "Nobody else takes coins";
  }
  EXPECT_EQ(landings.size(), 13);
}

TEST(BackendSeasons, APlayersOwnIsAlwaysThereOnceAndLastsForTwoWeeks) {
  TestBackend backend("mayor");
  std::map<std::string, int> days;
  for (int day = 0; day < 26 * 7; ++day, LetPass(backend, 24h, "mayor")) {
    Json list = backend.Get("v1/seasonal-events/main");
    for (auto& season : list["events"]) {
      if (season["landingId"] == "trader") ++days[season["seasonalBusinessId"]];
    }
  }
  // 182 days are 13 fortnights, but the first day lies within one, so the last days reach into a
  // 14th.
  EXPECT_EQ(days.size(), 14);
  // If a season were listed twice a day, a full one would come to 28.
  for (auto& [id, count] : days) EXPECT_LE(count, 14) << id;
}

TEST(BackendSeasons, OneThatWasBegunGoesOnThoughItsTurnIsTheTradersNow) {
  TestBackend backend("settler");
  EXPECT_NE(FindSeason(backend, "trader"), "");
  // That this key exists is what makes the season begun, and a begun season takes its week before
  // the one whose turn it is. With target 1 finished, target 2 is the next that can be claimed.
  backend.Change({{"Landings", {{"Standings", {{"munchet_2878", {{"Finished", 1}}}}}}}});
  EXPECT_EQ(FindSeason(backend, "munchet"), "munchet_2878");
  EXPECT_EQ(FindSeason(backend, "trader"), "");
  int coins = CoinsOf(backend);
  backend.Post("v2/seasonal-events/munchet_2878/levels/2/finish");
  backend.Post("v2/seasonal-events/munchet_2878/levels/3/finish");
  EXPECT_EQ(CoinsOf(backend), coins + 150);
  LetPass(backend, 14 * 24h);
  EXPECT_EQ(FindSeason(backend, "munchet"), "");
}

TEST(BackendSeasons, ANewcomerHearsOfThemAfterTheLessonsFromTheSecondLevelOnAndOfNoneThatWasHalfOver) {
  TestBackend backend;
  auto count = [&] { return backend.Get("v1/seasonal-events/main")["events"].size(); };
  EXPECT_EQ(count(), 0u);
  backend.Change({{"Career", {{"Experience", 50}}}, {"Onboarding", {{"OlderStep", "quick_onboard"}}}});
  EXPECT_EQ(count(), 0u);
  backend.Change({{"Onboarding", {{"OlderStep", "more_mini_games"}}}});
  // The requests above have moved NewUntil up to now. The season from the week before is past its
  // half by then, so only the newer one is listed.
  EXPECT_EQ(count(), 1u);
  LetPass(backend, 7 * 24h, "new");
  EXPECT_EQ(count(), 2u);

  // The trader has nothing that one could miss.
  backend.Change({{"Landings", {{"NewUntil", "2025-03-10T00:00:00Z"}}}});
  EXPECT_NE(FindSeason(backend, "trader"), "");
}

TEST(BackendSeasons, WaitForTheLessonsOfANewcomerToBothTownsAndSoDoesTheTradersShip) {
  struct Case {
    int Experience;
    const char *Step, *OlderStep;
    bool IsThere;
  };
  TestBackend backend;
  for (auto& [experience, step, olderStep, isThere] : std::vector<Case>{
           {0, "", "", false},
           {0, "finished", "", false},
           {50, "", "", false},
           {50, "mini_games", "", false},
           {50, "mini_games", "districts", false},
           {50, "mini_games", "more_mini_games", true},
           {50, "finished", "", true},
           {150, "", "", true},
       }) {
    SCOPED_TRACE(fmt::format("{} '{}' '{}'", experience, step, olderStep));
    // Each row writes all three values, so none is left over from the row before. NewUntil does
    // stay, but it can't hide the trader, who has no targets.
    backend.Change(
        {{"Career", {{"Experience", experience}}}, {"Onboarding", {{"Step", step}, {"OlderStep", olderStep}}}});
    EXPECT_EQ(!FindSeason(backend, "trader").empty(), isThere);
    EXPECT_EQ(backend.Get("v2/app/version-info")["featureToggles"]["toggle-universal-event"], isThere);
  }
}

TEST(BackendSeasons, ComeAlsoToWhoseClockWasAYearAheadOnTheFirstLevel) {
  TestBackend backend;
  auto count = [&] { return backend.Get("v1/seasonal-events/main")["events"].size(); };
  LetPass(backend, 365 * 24h, "new");
  // This request is needed for more than its answer: listing the seasons on level 1 stores
  // NewUntil, here a year ahead.
  EXPECT_EQ(count(), 0u);
  backend.Change({{"Career", {{"Experience", 150}}}});
  // The next request lowers NewUntil to the clock that was put back. Otherwise seasons with
  // targets would stay hidden for about a year.
  LetPass(backend, -365 * 24h, "new");
  EXPECT_EQ(count(), 1u) << "The other is half over";
  LetPass(backend, 7 * 24h, "new");
  EXPECT_EQ(count(), 2u);
}

TEST(BackendSeasons, ATargetIsPaidOnceAndTheNextOpensInItsTime) {
  TestBackend backend("settler");
  auto season = WaitForSeason(backend, "cabbo");
  int coins = CoinsOf(backend);
  // The second round claims the same target again and gets the same answer, but no more coins.
  for (int times : {1, 2}) {
    Json statuses = backend.Post(season + "/levels/1/finish")["statuses"];
    EXPECT_EQ(statuses, Json({{"currentLevelStatus", "REWARD_COLLECTED"}, {"nextLevelStatus", "UNAVAILABLE"}}))
        << times;
    EXPECT_EQ(CoinsOf(backend), coins + 50);
  }
  EXPECT_FALSE(backend.Send(HttpMethod::Post, season + "/levels/2/finish").Response.IsSuccess());
  backend.Now += 9 * 24h;
  EXPECT_EQ(backend.Get(season + "/levels/2")["status"], "IN_PROGRESS");
  // The game keeps the score of this season, so an open target can be finished while it is
  // IN_PROGRESS. They have to go in order, as a target opens only when the one before it is
  // finished.
  for (int target = 2; target < 5; ++target) backend.Post(fmt::format("{}/levels/{}/finish", season, target));
  EXPECT_TRUE(backend.Post(season + "/levels/5/finish")["isFinalRewardClaimed"]);
  EXPECT_EQ(CoinsOf(backend), coins + 50 + 150 + 400 + 500);
}

TEST(BackendSeasons, WhatIsCountedCantBeClaimedBefore) {
  TestBackend backend("settler");
  auto season = WaitForSeason(backend, "blackfriday");
  EXPECT_FALSE(backend.Send(HttpMethod::Post, season + "/levels/1/finish").Response.IsSuccess());
  // One event brings the count to 1, which is all that target 1 asks for. Until then it is
  // IN_PROGRESS, and that isn't enough where the backend counts.
  backend.Post("test/tell/UsedService");
  Json landing = backend.Post(season + "/landing");
  EXPECT_EQ(landing["levels"][0]["levelStatus"]["status"], "PROGRESS_REACHED");
  EXPECT_EQ(landing["currentLevelProgress"]["progress"]["counter"], Json({{"current", 1}, {"target", 1}}));
  backend.Post(season + "/levels/1/finish");
}

}  // namespace standins::backend
