#include "journeys/monkey/Monkey.h"
#include "journeys/player/RegionMap.h"

namespace journeys {

// In an hour, whatever comes by itself has come. Without energy hardly a game begins, so it stays in the menus.
TEST(RegionMapMonkey, LeavesAQueueOfEventsThatStillRuns) {
  Player player("settler", {.IsRegionMap = true, .IsGuided = true});
  player.Servers().Change(
      {{"Energy", {{"Amount", 0}}}, {"Experiments", {{"Toggles", {{"toggle-merge-game", false}}}}}});
  WaitForTheRegionMap(player);
  Monkey monkey(player, 1, Monkey::Haunt::OlderMenus);
  monkey.Play(1h);
  monkey.GoHome();

  // The news of a partner that opens comes through the queue. The monkey may have opened some.
  auto opened = player.Servers().State()["Partnerships"]["Uses"];
  for (std::string partner : {"WALLETRA", "FUVANTA", "PAGELUME", "MOVARO", "TRADORY"}) {
    if (opened.contains(partner)) continue;
    player.Servers().Control(HttpMethod::Post, fmt::format("players/{}/services/{}", player.Host().Player(), partner));
    return player.WaitFor("EventPage/Button");
  }
  player.GiveUp("All partners are open");
}

}  // namespace journeys
