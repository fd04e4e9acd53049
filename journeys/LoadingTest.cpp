/*
 * Follows the start of the game through the loading steps it reports and breaks single files or
 * routes to see what it can do without. Some failures stop the start with an error screen whose
 * button tries again, so Repair has to come before that tap. Others cost only an ornament or a
 * setting, and the coins or the name on the screen prove that the town has opened all the same.
 */
#include <re2/re2.h>

#include "engine/assets/Assets.h"
#include "engine/files/File.h"
#include "engine/files/PersistentData.h"
#include "journeys/player/Player.h"

namespace journeys {

using testing::Contains, testing::ElementsAre, testing::HasSubstr, testing::IsEmpty;

namespace {

// The names of the steps in the events of this name, from the town's first one on.
std::vector<std::string> StepsIn(Player& player, const std::string& event) {
  std::vector<std::string> steps;
  for (auto& line : player.Messages().With(fmt::format(R"("message":"{}")", event))) {
    std::string step;
    // Skips whatever quotes, colons or backslashes stand between the key and the word. A line
    // without a step leaves the string empty, and it is still added.
    re2::RE2::PartialMatch(line, R"(loadingStepName\W+(\w+))", &step);
    // Starts over at the town's first step, so steps reported before it are dropped, and of
    // several loadings only the last is returned.
    if (step == "load_tovnik_config") steps.clear();
    steps.push_back(step);
  }
  return steps;
}

}  // namespace

// With the town's state held back for 20 seconds, everything else must be done after 19, in
// exactly this order. The step that waits for the state is missing until the game is there.
TEST(Loading, GoesThroughItsStepsWhileTheBackendAnswers) {
  Player player("settler");
  player.Servers().Break({.Route = "v1/main-screen", .How = Fault::Kind::Slow, .Seconds = 20});
  player.Wait(19s);
  EXPECT_THAT(StepsIn(player, "LoadingDone"),
              ElementsAre("load_tovnik_config", "load_config_assets", "load_s3_configs", "load_catalogs_and_tovnik",
                          "request_map_items", "load_assets"));
  EXPECT_EQ(player.Messages().Count("load_missions_config, load_promocodes_config, load_dialogues_config, "
                                    "load_bubbles_config, load_mining_config, load_match3_levels_data"),
            1);
  player.WaitForTheGame();
  EXPECT_THAT(StepsIn(player, "LoadingDone"), Contains("request_tovnik_state"));
  EXPECT_EQ(player.Messages().Count(R"("message":"tovnik_init")"), 1);
}

// A case pairs a broken route with the error shown to the player and the steps reported as failed.
// The last two cases report no step, so their list is empty and must stay so.
TEST(Loading, TellsWhereItHasFailedAndWorksOnceThatIsMended) {
  struct Case {
    std::string Route, Error;
    std::vector<std::string> Reported;
  };
  const Case cases[] = {
      {"catalogs/districts/*", "ContentWasNotLoaded", {"load_catalogs_and_tovnik"}},
      {"v1/map/items", "ContentWasNotLoaded", {"request_map_items"}},
      {"Solvarn/Configs/Static/{environment}/TovnikShopItemIdsConfig.json", "LoadScene", {}},
      {"v1/main-screen", "LoadScene", {}},
  };
  for (auto& [route, error, reported] : cases) {
    SCOPED_TRACE(route);
    Player player("new");
    player.Servers().Break({.Route = route});
    player.WaitFor("Host/Error/Button");
    player.Wait(1s);
    EXPECT_THAT(player.Game().TakeErrors(), Contains(HasSubstr("Failed, " + error)));
    EXPECT_EQ(StepsIn(player, "TovnikLoadingFailed"), reported);

    player.Servers().Repair();
    player.Tap("Host/Error/Button");
    EXPECT_EQ(player.Read("Hud/Coins"), "300");
  }
}

TEST(Loading, DoesWithoutTheOtherStaticFiles) {
  Player player("new");
  for (auto file : {"AndroidPlaqueConfig", "Tovnik2UrlsConfig", "TovnikStartZoomConfig", "TovnikOnboard",
                    "TovnikDecorOffsetsConfig"}) {
    // The doubled braces come out of the formatting as single ones, so the route reads
    // {environment}.
    player.Servers().Break({.Route = fmt::format("Solvarn/Configs/Static/{{environment}}/{}.json", file)});
  }
  player.Tap("Hud/Player");
  EXPECT_EQ(player.Read("Profile/Name"), "Nina");
  player.Game().TakeErrors();
}

TEST(Loading, OpensTheTownWithoutAnOrnamentThatIsBroken) {
  Player player("new");
  auto broken = The<PersistentData>().PathOf("broken");
  for (auto config : {"PigeonTovnikConfig", "VehiclesConfig"}) {
    // A lone opening brace is not valid JSON. The path repeats the one the assets use, so that the
    // added folder supplies these files in place of the good ones.
    WriteFile(broken / fmt::format("config/town/{}.json", config), "{");
    player.ExpectError(config);
  }
  The<Assets>().AddFolder(broken);
  EXPECT_EQ(player.Read("Hud/Coins"), "300");
}

}  // namespace journeys
