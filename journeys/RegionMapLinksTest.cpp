/*
 * Sends deep links to a town that is busy, and checks that they wait and then open their screen.
 * Follow sends a link, MenuState tells where the player is, and See waits for the link's screen
 * and closes it again. A link may be held back by an open menu or a lesson, may have to outlast a
 * long absence, and of several waiting the last is followed.
 */
#include "game/core/graph/StateMachine.h"
#include "journeys/player/RegionMap.h"

namespace journeys {

namespace {

// Where a link leads, and how the player gets back from there.
struct Way {
  const char* Link;
  const char* State;
  const char* Close;
};

constexpr Way Quests{"daily", "daily_idle", "DailyQuests/Close"};
constexpr Way Partner{"partnerLanding/702", "unlocked_service_idle", "Partner/Header/Close"};
constexpr Way PromoCodes{"promoCodes", "promo_codes_idle", "PromoCodes/Close"};

std::string MenuState() { return core::graph::StateMachine::GetActiveNode()->StateId; }

void Follow(Player& player, const std::string& link) { player.Host().SendDeepLink("solvarn://game/" + link); }

// The link's screen comes by itself, and is closed again.
void See(Player& player, const Way& way, const std::string& when) {
  // See returns right after the tap on Close, before the main screen is idle again, so callers
  // that need it idle wait for that themselves.
  WaitForState(player, way.State);
  player.Wait(1s);
  player.Picture(fmt::format("region-map/link-{}-{}", when, way.State));
  player.Tap(way.Close);
}

// A season with a game that has begun, as links name it.
std::string SeasonOf(Player& player) {
  // The servers' own clock decides what has begun: a season is skipped if its startAt lies after
  // currentTimestamp. The first that fits is returned, as
  // seasonalEvent/landingId/seasonalBusinessId.
  Json answer = player.Servers().AskAsPlayer(HttpMethod::Get, "v1/seasonal-events/main");
  for (auto& season : answer["events"]) {
    bool isMeant = season["type"] == "PROGRESSIVE_SEASONAL_EVENT" && season["landingId"] != "puzzle_story";
    if (!isMeant || season["startAt"] > answer["currentTimestamp"]) continue;
    return fmt::format("seasonalEvent/{}/{}", std::string(season["landingId"]),
                       std::string(season["seasonalBusinessId"]));
  }
  // GiveUp must not come back, as no value is returned after it.
  player.GiveUp("there is no season");
}

}  // namespace

TEST(RegionMapLinks, WaitUntilTheMenuThatIsOpenHasClosed) {
  Player player("mayor", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  auto season = SeasonOf(player);
  for (auto& way : {Quests, Partner, PromoCodes, Way{season.c_str(), "seasonal_idle", "Season/Header/Close"}}) {
    SCOPED_TRACE(way.Link);
    WaitForState(player, "main_screen_idle");
    player.Tap("MainMenu/User/Face");
    WaitForState(player, "user_screen_idle");
    Follow(player, way.Link);
    player.Wait(1s);
    EXPECT_EQ(MenuState(), "user_screen_idle");
    player.Tap("UserMenu/Close");
    See(player, way, "menu");
  }

  // There is no such screen here, and nobody has to wait for it.
  WaitForState(player, "main_screen_idle");
  Follow(player, "circuitvale");
  player.Wait(1s);
  EXPECT_EQ(MenuState(), "main_screen_idle");
  // For this partner the screen comes and goes by itself, so nothing is closed here.
  Follow(player, "partnerLanding/1");
  WaitForState(player, Partner.State);
  WaitForState(player, "main_screen_idle");
  Follow(player, PromoCodes.Link);
  See(player, PromoCodes, "after");
  WaitForState(player, "main_screen_idle");
}

TEST(RegionMapLinks, WaitForTheFirstStepThatIsUnderWayAndTheNextOneWaitsForThem) {
  Player player("new", {.IsRegionMap = true, .IsGuided = true});
  // Other newcomers have none yet.
  player.Servers().Change({{"Landings", {{"Always", {"munchet"}}}}});
  KnowTheSeasons(player.Servers());
  WaitForTheRegionMap(player);
  player.WaitFor("InfoDialogue/Next");
  Follow(player, PromoCodes.Link);
  player.Wait(1s);
  player.Tap("InfoDialogue/Next");
  See(player, PromoCodes, "steps");

  player.WaitFor("Pointers/MiniGames");
  Follow(player, Partner.Link);
  player.Wait(1s);
  // A second after the link the lesson is still up: it goes first, and the partner's page follows
  // when the games are closed.
  EXPECT_TRUE(player.SeesNow("Pointers/MiniGames"));
  player.Tap("MainMenu/Games/Face");
  player.WaitFor("Games/Merge");
  player.Tap("CloseButton/Plate");
  See(player, Partner, "steps");

  for (auto step : {"Pointers/Terminal/Target", "DistrictHint/Primary"}) player.Tap(step);
  player.WaitFor("District/Claim");
  player.Drag("Districts/Title", {0, -500});
  WaitForState(player, "main_screen_idle");
  player.Tap("MainMenu/User/Face");
  player.WaitFor("UserMenu/Track/Level");
  // They have no quests yet, and of several links the last one counts.
  Follow(player, Quests.Link);
  auto season = SeasonOf(player);
  Follow(player, season);
  player.Tap("UserMenu/Close");
  See(player, {season.c_str(), "seasonal_idle", "Season/Header/Close"}, "steps");
}

TEST(RegionMapLinks, LeadWhoHasBeenAwayForLongToTheirPlaceInTheNewTown) {
  Player player("mayor", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  WaitForState(player, "main_screen_idle");
  // Sent just before leaving, the link has to outlast the reload that follows six minutes away.
  Follow(player, PromoCodes.Link);
  player.LeaveFor(6min);
  player.WaitFor("GlobalUI/Loading");
  WaitForTheRegionMap(player);
  See(player, PromoCodes, "away");
}

}  // namespace journeys
