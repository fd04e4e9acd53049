/*
 * Drives a running game through its developer tools in two places, the town and the region map, as
 * a prepared player would by tapping. Both tests share PutUpModels, which opens the asset panel,
 * submits its keys and waits for the models to stand in the scene. After that each test taps one
 * model to open its picture. The checks are mostly waits: a screen that doesn't come ends the
 * wait, and the pictures record how things looked.
 */
#include "engine/scene/World.h"
#include "game/tools/models/AssetDebugContainerView.h"
#include "journeys/player/RegionMap.h"

namespace journeys {

namespace {

void PutUpModels(Player& player, const std::string& picture) {
  player.Tap("AssetDebug/Open");
  player.Picture(picture + "-keys");
  player.Tap("Input/Create");
  // The count must be exactly three, so a fourth container left in the scene would keep this
  // waiting.
  player.WaitUntil("the models are there",
                   [] { return The<World>().FindAll<tools::AssetDebugContainerView>().size() == 3; });
  player.Wait(1s);
  player.Picture(picture + "-models");
}

}  // namespace

TEST(DeveloperTools, ModelsComeByTheirKeysAndAPresentLetsFiveRewardsFly) {
  Player player("builder");
  player.WaitFor("Hud/Coins");
  player.Wait(2s);
  player.Picture("tools/town");
  player.Tap("DeveloperTools/Present");
  player.Wait(1s);
  player.Picture("tools/town-rewards");
  player.WaitFor("Hud/Coins");
  PutUpModels(player, "tools/town");
  player.Tap("AssetDebug/Input/Close");
  player.Tap("yurt");
  player.WaitFor("AssetDebug/Preview/Picture");
  player.Picture("tools/town-picture");
  player.Tap("AssetDebug/Preview/Close");

  // It gave nothing that the backend knows of, so the counters are wrong until then.
  player.Crash();
  player.WaitFor("AssetDebug/Open");
}

TEST(DeveloperTools, OnTheRegionMapTheyShowModelsSeasonsAndRequests) {
  Player player("builder", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  WaitForState(player, "main_screen_idle");
  player.Wait(2s);
  player.Tap("OpenDrawer");
  player.Wait(500ms);
  player.Tap(Text("CanApiTovnik"));
  player.Tap(Text("Load").In("Descriptions"));
  player.WaitFor(Text("ApiTovnik: true"));
  player.Wait(500ms);
  player.Picture("tools/region-map-drawer");
  player.Tap("Screens/Landing");
  // One tap on Screens/Landing brings both windows. Closing the first returns to main_screen_idle,
  // and the second then opens without another tap, so the names here only label the pictures in
  // that order.
  for (auto game : {"cabbo", "stack"}) {
    WaitForState(player, "seasonal_idle");
    player.Wait(500ms);
    player.Picture(fmt::format("tools/region-map-{}", game));
    player.Tap("Season/Window/Header/Close");
    WaitForState(player, "main_screen_idle");
  }

  PutUpModels(player, "tools/region-map");
  player.Tap("yurt_04_01");
  player.WaitFor("AssetDebug/Preview/Picture");
  player.Wait(500ms);
  player.Picture("tools/region-map-picture");
}

}  // namespace journeys
