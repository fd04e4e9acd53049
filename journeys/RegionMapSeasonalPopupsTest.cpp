/*
 * Opens the popups of the seasons on the region map and checks what they show and when they speak
 * up by themselves. Seasons are made to run by listing their landings at the backend, and
 * SeasonsByLanding then finds the ids that are needed to enter them or to set their standing.
 * Progress comes from films, partners' pages and services used inside or outside the game. The
 * last test moves the clock to the edge of a day.
 */
#include "engine/frame/Calendar.h"
#include "game/legacy/seasons/screens/SeasonalStates.h"
#include "journeys/player/RegionMap.h"

namespace journeys {

namespace {

// Those whose popups differ only in their looks.
constexpr std::array Landings{
    "cabbo", "blackfriday", "stack",       "birthday",           "pantrix", "munchet", "olympics",
    "cakes", "newyear",     "springevent", "springevent-tradory"};

std::map<std::string, std::string> SeasonsByLanding(Player& player) {
  std::map<std::string, std::string> seasons;
  Json list = player.Servers().AskAsPlayer(HttpMethod::Get, "v1/seasonal-events/main");
  // If two seasons share a landing, emplace keeps the first.
  for (auto& season : list["events"]) seasons.emplace(season["landingId"], season["seasonalBusinessId"]);
  return seasons;
}

}  // namespace

TEST(RegionMapSeasonalPopups, EachSeasonIsAPlaceOfItsOwn) {
  Player player("settler", {.IsRegionMap = true});
  // The landings are set before the list of seasons is asked for, as at() below throws for a
  // landing that has no season.
  player.Servers().Change({{"Landings", {{"Always", Landings}}}});
  WaitForTheRegionMap(player);
  auto seasons = SeasonsByLanding(player);
  // Copied into a string, because the array holds plain literals and the picture's name is put
  // together with a plus.
  for (std::string landing : Landings) {
    SCOPED_TRACE(landing);
    WaitForState(player, "main_screen_idle");
    legacy::SeasonalShowState::EnterToState(landing, seasons.at(landing));
    WaitForState(player, "seasonal_idle");
    player.Wait(1s);
    player.Picture("seasons/" + landing);
    player.Tap("Season/Close");
  }
}

TEST(RegionMapSeasonalPopups, ShowWhatWasReachedElsewhereAndWhatIsInTheirChests) {
  Player player("settler", {.IsRegionMap = true});
  player.Servers().Change({{"Landings", {{"Always", {"blackfriday", "olympics"}}}}});
  WaitForTheRegionMap(player);
  auto seasons = SeasonsByLanding(player);
  WaitForState(player, "main_screen_idle");
  legacy::SeasonalShowState::EnterToState("olympics", seasons.at("olympics"));
  player.Tap("Season/Film");
  // The comma keeps the tap and its pause together in the loop, so there are three views with a
  // second after each.
  for (int view = 0; view < 3; ++view) player.Tap("Host/Page/Action"), player.Wait(1s);
  player.Picture("seasons/film");
  player.Tap("Host/Page/Close");
  // Closing the film is enough to start the claim. For the other season, below, it starts as soon
  // as the popup is entered.
  WaitForState(player, "seasonal_to_claim_reward");
  WaitForState(player, "seasonal_idle");
  player.Wait(1s);
  player.Picture("seasons/olympics-2");
  player.Tap("Season/Close");

  WaitForState(player, "main_screen_idle");
  legacy::SeasonalShowState::EnterToState("blackfriday", seasons.at("blackfriday"));
  WaitForState(player, "seasonal_to_claim_reward");
  WaitForState(player, "seasonal_idle");
  player.Wait(1s);
  player.Picture("seasons/blackfriday-4");
  player.Tap("Season/Way/Closed/Picture");
  WaitForState(player, "seasonal_to_chest");
  player.Wait(1s);
  player.Picture("seasons/chest");
  player.Tap("SeasonChest/Close");
  WaitForState(player, "seasonal_idle");
  // The rules are only opened and closed. The card after them also gets its action pressed, and it
  // is the card that leads to a claim.
  player.Tap("Season/Rules");
  player.Tap("Host/Page/Close");
  player.Tap("Season/Card");
  player.Tap("Host/Page/Action");
  player.Wait(1s);
  player.Tap("Host/Page/Close");
  WaitForState(player, "seasonal_to_claim_reward");
  WaitForState(player, "seasonal_idle");
  player.Wait(1s);
  player.Tap("Season/Play");
  WaitForState(player, "landing_service_idle");
  player.Tap("Partners/Header/Close");
  WaitForState(player, "main_screen_idle");
}

TEST(RegionMapSeasonalPopups, TellWhatAServiceHasBroughtThemOnceThePlayerIsBackInTown) {
  // The service is used once in the game and once from outside, by a call to the backend during
  // which the game knows nothing. Each round has a new player, so the star of the first can't help
  // the second.
  for (bool isUsedInTheGame : {true, false}) {
    SCOPED_TRACE(isUsedInTheGame);
    Player player("settler", {.IsRegionMap = true});
    player.Servers().Change({{"Landings", {{"Always", {"springevent"}}}}});
    WaitForTheRegionMap(player);
    // Two popups stand before the menu on arrival, and they have to be closed in this order.
    player.Tap("SeasonIsOver/Primary");
    player.Tap("SeasonOpens/Primary");
    player.Tap("Season/Close");
    player.WaitFor("MainMenu/springevent");
    EXPECT_FALSE(player.SeesNow("MainMenu/springevent/Star"));
    if (isUsedInTheGame) {
      player.Tap("MainMenu/Services");
      player.Tap(Text("Into the burger bar"));
      player.Tap("Partner/Button");
      player.Tap("Host/Page/Action");
      player.Wait(1s);
      player.Tap("Host/Page/Close");
      player.Tap("Partner/Header/Close");
      player.Tap("Partners/Header/Close");
    } else {
      player.Servers().Control(HttpMethod::Post, "players/settler/services/CHOMVEL");
      // Having been away and come back is what should make the game notice a use that it had no
      // part in.
      player.LeaveFor(20s);
    }
    player.WaitFor("MainMenu/springevent/Star");
  }
}

TEST(RegionMapSeasonalPopups, TellOfATargetThatOpensWhileThePlayerLooksOn) {
  Player player("settler", {.IsRegionMap = true, .HearsOfSeasons = true});
  player.Servers().Change({{"Landings", {{"Always", {"springevent"}}}}});
  // The last one opens on the tenth day, and takes twelve uses of services.
  Json standing{{"Finished", 8}, {"Count", 12}};
  // The standing is filed under the season's id, which can be asked for only once the change above
  // has made the season run.
  player.Servers().Change({{"Landings", {{"Standings", {{SeasonsByLanding(player).at("springevent"), standing}}}}}});
  // The restart takes a span and not a date, so the present time is subtracted from the wanted
  // one. The player comes back at 23:59 UTC on 13 June 2025.
  player.Restart(std::chrono::sys_days(2025y / 6 / 14) - 1min - The<Calendar>().UtcNow());
  KnowTheSeasons(player.Servers());
  WaitForTheRegionMap(player);
  player.Tap("SeasonIsWon/Primary");
  player.Tap("Season/Close");
  // One victory was already told on arrival. This minute carries the open town past midnight into
  // 14 June, and the second must come without a reload.
  player.Wait(1min);
  player.WaitFor("SeasonIsWon/Primary");
}

}  // namespace journeys
