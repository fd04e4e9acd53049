/*
 * Photographs the region map from above for two players, one in winter and one in spring, and
 * catches a plane as it nears the middle of the view. LookAt turns the camera to a named place,
 * lets it settle and takes the picture. The winter player has a scope of its own, so it is gone
 * before the spring one starts.
 */
#include "engine/draw/Camera.h"
#include "engine/scene/World.h"
#include "game/legacy/camera/FocusControl.h"
#include "game/legacy/scenery/AirplaneEntity.h"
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
  player.WaitUntil("a plane is over the middle of the town", [] {
    auto plane = The<World>().FindNamed(legacy::AirplaneEntity::ShadowName);
    if (!plane) return false;
    Vec2 place(Camera::Main()->WorldToViewport(plane->GetTransform().Position()));
    // The viewport runs from 0 to 1: a plane at (0.6, 0.7) is 0.22 from the middle and counts, one
    // at (0.7, 0.7) is 0.28 away and doesn't.
    return glm::distance(place, Vec2(0.5f)) < 0.25f;
  });
  player.Picture("region-map/plane");
}

}  // namespace journeys
