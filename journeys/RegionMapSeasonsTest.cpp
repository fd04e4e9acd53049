#include "game/legacy/camera/FocusControl.h"
#include "journeys/player/RegionMap.h"

namespace journeys {

namespace {

void LookAt(Player& player, const char* target, float distance, const std::string& picture) {
  auto& place = Target(target).FindAll().at(0)->GetTransform();
  The<legacy::FocusControl>().FocusOnSpot(&place, distance, 0.3f);
  player.Wait(1s);
  player.Picture("region-map/" + picture);
}

}  // namespace

TEST(RegionMapSeasons, AreSeenFromAbove) {
  {
    Player player("gamer", {.IsRegionMap = true});
    WaitForTheRegionMap(player);
    player.Wait(4s);
    player.Picture("region-map/winter");
    LookAt(player, "SnowManPoint", 260, "snowman");
    LookAt(player, "Map/Center", 620, "winter-far");
  }
  Player player("ferryman", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  player.Wait(4s);
  player.Picture("region-map/spring");
  LookAt(player, "PondWithNorth", 260, "pond");
  LookAt(player, "Map/Center", 620, "spring-far");
}

TEST(RegionMapSeasons, APlaneCrossesTheTown) {
  Player player("mayor", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  player.Wait(16s);
  for (int i = 0; i < 5; ++i) {
    player.Wait(1.5s);
    player.Picture(fmt::format("region-map/plane-{}", i));
  }
}

}  // namespace journeys
