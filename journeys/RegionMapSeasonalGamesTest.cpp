/*
 * Plays seasonal games from the region map and follows what their seasons tell afterwards: the
 * score, the last reward, the victory and the end. A season's standing is prepared in two places,
 * at the backend and in the Preferences, and games are finished or left through the channels of
 * the current Visit instead of being played. Faults and a lost network are set around single
 * steps. Restarts and long absences move the time past the end of the season.
 */
#include "engine/draw/Stage.h"
#include "engine/files/Preferences.h"
#include "engine/net/Network.h"
#include "game/legacy/seasons/screens/SeasonalStates.h"
#include "game/minigames/frame/visit/CommonGameActions.h"
#include "game/minigames/frame/visit/Visit.h"
#include "journeys/player/RegionMap.h"

namespace journeys {

namespace {

using minigames::frame::Visit;

// It runs when a journey begins, and ends on the next day.
constexpr auto Season = "munchet_2891";

void Win(Player& player) {
  player.Wait(1s);
  // Reports a victory straight to the running game, so a game must have been entered before this
  // is called.
  Visit::Current()->Channels().Finish->Execute(true);
  player.WaitFor("WinScreen/Exit");
}

}  // namespace

TEST(RegionMapSeasonalGames, LeadBackToTheirSeasonAndAtLastToItsEnd) {
  Player player("gamer", {.IsRegionMap = true, .HearsOfSeasons = true});
  auto& servers = player.Servers();
  // The last target takes ten points more.
  std::string user = servers.AskAsPlayer(HttpMethod::Get, "v1/user")["id"];
  // The backend has four targets finished and the Preferences below stand at the fifth, so the two
  // agree. The single unit of energy is used up by the first game.
  servers.Change({{"Energy", {{"Amount", 1}}}, {"Landings", {{"Standings", {{Season, {{"Finished", 4}}}}}}}});
  The<Preferences>().Set(std::string("SeasonalEventPref_") + Season,
                         fmt::format(R"({{"{}": {{"Target": 5, "Progress": 165, "Level": 0}}}})", user));
  // The game's help would open by itself.
  The<Preferences>().Set("MunchetGameOnboardings", 1);
  // One lost answer costs nobody their seasons.
  servers.Break({.Route = "v1/tovnik/loaded", .How = Fault::Kind::CutOff, .Times = 1});
  WaitForTheRegionMap(player);
  // Two seasons open one after the other, and each popup has to be gone before the next is
  // awaited, or the same one could be met twice.
  for (auto picture : {"begins-1", "begins-2"}) {
    player.WaitFor("SeasonOpens/Primary");
    player.Wait(1s);
    player.Picture(std::string("region-map/season-") + picture);
    player.Tap("SeasonOpens/Primary");
    player.WaitUntilGone("SeasonOpens");
  }
  // The first one was the trader's, and has led to the ship.
  player.WaitFor("Season/Play");
  player.Tap("Season/Close");

  PlayForASeason(player, "munchet", Season);
  Win(player);
  player.Tap("WinScreen/Exit");
  // The first victory leads back to the season. It is the second one, below, that goes on to the
  // capsule.
  WaitForState(player, "seasonal_idle");
  player.Wait(1s);
  player.Picture("region-map/season-score");

  // There was energy for one level.
  The<Stage>().DrawsFrames = true;
  player.Tap("Season/Play");
  player.WaitFor("InfoDialogue/Next");
  player.Wait(1s);
  player.Picture("region-map/season-no-energy");
  player.Tap("InfoDialogue/Next");
  player.WaitUntilGone("InfoDialogue");
  The<Stage>().DrawsFrames = false;
  // More energy is given only at the backend, and the town is loaded again before the next game.
  servers.Change({{"Energy", {{"Amount", 5}}}});
  player.Tap("Season/Close");
  WaitForState(player, "main_screen_idle");
  ReloadTheRegionMap(player);

  int coins = servers.State()["Wallet"]["Coins"];
  PlayForASeason(player, "munchet", Season);
  Win(player);
  player.Tap("WinScreen/Exit");
  WaitForState(player, "main_to_capsule_claim");
  player.Wait(1s);
  player.Picture("region-map/season-last-reward");
  player.WaitFor("SeasonIsWon/Primary");
  // The coins were read before the game, so whatever else it pays counts too. That is why this
  // asks for at least 900 more and not for an exact sum.
  EXPECT_GE(servers.State()["Wallet"]["Coins"].get<int>(), coins + 900);
  player.Wait(1s);
  player.Picture("region-map/season-won");
  player.Tap("SeasonIsWon/Primary");
  WaitForState(player, "main_screen_idle");
  ReloadTheRegionMap(player);
  player.Wait(5s);
  // After a reload and five seconds, neither the victory nor the season may come up again by
  // itself.
  EXPECT_FALSE(player.SeesNow("SeasonIsWon") || player.SeesNow("Season"));
}

TEST(RegionMapSeasonalGames, OneThatHasWaitedForANetworkComesWithoutTheErrorThatToldOfThat) {
  Player player("gamer", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  WaitForState(player, "main_screen_idle");
  legacy::SeasonalShowState::EnterToState("munchet", Season);
  WaitForState(player, "seasonal_idle");
  The<Network>().SetOffline(true);
  player.Tap("Season/Play");
  player.WaitFor(Text("No connection"));
  The<Network>().SetOffline(false);
  // Play isn't tapped again and the error isn't closed. Once the network is back, the game must
  // come by itself and the error must go.
  WaitForAnArcadeGame(player);
  EXPECT_FALSE(player.SeesNow("CommonError"));
}

TEST(RegionMapSeasonalGames, WhoTapsToPlayIsToldWhenTheServersAreAway) {
  Player player("gamer", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  WaitForState(player, "main_screen_idle");
  legacy::SeasonalShowState::EnterToState("munchet", Season);
  WaitForState(player, "seasonal_idle");
  // All routes answer 503. A partner's sheet waits such an answer out, but somebody who has tapped
  // to play has to be told.
  player.Servers().Break({.Route = "*", .Status = 503});
  player.Tap("Season/Play");
  player.WaitFor("CommonError/Button");
}

TEST(RegionMapSeasonalGames, OneThatWasMissedIsToldToBeOverOnce) {
  Player player("gamer", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  WaitForState(player, "main_screen_idle");
  // The season ends on the next day, so a day later it is over without having been played.
  player.Restart(24h);
  WaitForTheRegionMap(player);
  player.WaitFor("SeasonIsOver/Primary");
  player.Wait(1s);
  player.Picture("region-map/season-is-over");
  player.Tap("SeasonIsOver/Primary");
  WaitForState(player, "main_screen_idle");
  player.Restart();
  WaitForTheRegionMap(player);
  WaitForState(player, "main_screen_idle");
  player.Wait(3s);
  // The second restart moves no time. The seconds before this check give the popup its chance to
  // come again.
  EXPECT_FALSE(player.SeesNow("SeasonIsOver"));
}

TEST(RegionMapSeasonalGames, NothingIsToldBehindTheCloudsWhereNobodySeesIt) {
  Player player("gamer", {.IsRegionMap = true});
  std::string user = player.Servers().AskAsPlayer(HttpMethod::Get, "v1/user")["id"];
  The<Preferences>().Set("MunchetGameOnboardings", 1);
  WaitForTheRegionMap(player);
  WaitForState(player, "main_screen_idle");

  // Whoever plays on at once sees later what the last target has brought.
  The<Preferences>().Set(std::string("SeasonalEventPref_") + Season,
                         fmt::format(R"({{"{}": {{"Target": 1, "Progress": 1000, "Level": 0}}}})", user));
  // The resources are slowed only while the game is entered, and repaired before it is left.
  player.Servers().Break({.Route = "v1/user/resources", .How = Fault::Kind::Slow, .Seconds = 0.5f});
  PlayForASeason(player, "munchet", Season);
  player.Servers().Repair();
  // Confirms leaving through the game's own action, without a victory. The reward must still be
  // claimed on the way back to the season.
  Visit::Current()->Channels().Actions->QuitConfirm->Execute();
  WaitForState(player, "seasonal_to_claim_reward");
  WaitForState(player, "seasonal_idle");
  player.Tap("Season/Close");
  WaitForState(player, "main_screen_idle");

  // After so long, the town is loaded anew. The next season begins as this one ends.
  player.LeaveFor(24h);
  // The condition acts as well as looks: a season that opens is tapped away with each check, since
  // the next one may come before the news that this one is over. Only that news ends the wait.
  player.WaitUntil("the player hears that the season is over", [&] {
    if (player.SeesNow("SeasonOpens/Primary")) {
      player.Tap("SeasonOpens/Primary");
      player.Tap("Season/Close");
    }
    return player.SeesNow("SeasonIsOver/Primary");
  });
}

}  // namespace journeys
