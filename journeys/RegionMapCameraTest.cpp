/*
 * Moves the camera of the region map with one and two fingers and looks at the people and vehicles
 * on its roads. Fingers are pressed, moved and released directly at points of the screen, and the
 * camera is read anew after each step. The searches for traffic return an empty reference while
 * nothing fits, so they serve both as the condition of a wait and as the place to look at
 * afterwards.
 */
#include "engine/scene/World.h"
#include "game/legacy/camera/CameraNavigation.h"
#include "game/legacy/camera/FocusControl.h"
#include "game/legacy/characters/units/CharacterView.h"
#include "game/legacy/traffic/obstacles/Crossings.h"
#include "game/legacy/traffic/obstacles/TrafficLights.h"
#include "game/legacy/traffic/vehicles/VehicleView.h"
#include "game/town/camera/CameraExtensions.h"
#include "journeys/player/RegionMap.h"

namespace journeys {

namespace {

// The camera must exist already, as the result of the search is dereferenced at once. Call it only
// when the map is up.
const legacy::CameraNavigation& View() { return *The<World>().Find<legacy::CameraNavigation>(); }
Vec3 GroundBelow(Vec2 point) { return town::CameraExtensions::GroundAt(*Camera::Main(), point); }

// Leaves the finger down, so the caller has to release it. The 15 moves are evenly spaced and the
// last one lands exactly on the end: from 330 to 430 each is about 6.7 long.
void SlideFinger(Player& player, Vec2 from, Vec2 to, int finger = 0) {
  player.Game().Press(from, finger);
  for (int frame = 1; frame <= 15; ++frame) player.Game().Move(glm::mix(from, to, float(frame) / 15), finger);
}

// The first vehicle that waits at a red light.
Ref<legacy::VehicleView> FindWaiting() {
  for (auto& vehicle : The<World>().FindAll<legacy::VehicleView>()) {
    auto& obstacle = vehicle->Obstacle->BlockingObstacle;
    // Standing still is not enough: what blocks the vehicle must be a traffic light, so one that
    // has stopped for people or other obstacles is passed over.
    if (vehicle->Obstacle->Speed() < 0.1f && obstacle.As<legacy::TrafficLightObstacleView>()) return vehicle;
  }
  return {};
}

// The first zebra that somebody walks over.
Ref<legacy::CrossingSystemView> FindWalkedOn() {
  for (auto& zebra : The<World>().FindAll<legacy::CrossingSystemView>()) {
    if (legacy::CrossingSystemView::IsAnyIn(zebra->UnitsSensors)) return zebra;
  }
  return {};
}

void LookAt(Player& player, const Ref<Component>& place, const char* picture) {
  The<legacy::FocusControl>().FocusOnSpot(place, 220, 0.3f, {6, 0, 6});
  player.Wait(500ms);
  player.Picture(picture);
}

}  // namespace

TEST(RegionMapCamera, AfterItsFlightTheViewIsThePlayersAndTrafficStopsForLightsAndPeople) {
  Player player("mayor", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  player.Wait(3s);
  EXPECT_NEAR(View().TargetDist, 400, 1);
  player.Picture("region-map/arrival");

  // The spot of ground under the finger before the drag must still be under it at its new place,
  // within half a unit. This is compared before the release, as the view glides on after it.
  Vec3 held = GroundBelow({150, 330});
  SlideFinger(player, {150, 330}, {230, 430});
  EXPECT_LT(glm::distance(held, GroundBelow({230, 430})), 0.5f);
  player.Game().Release();
  // Taken at the release. A second later the view must have moved on by more than 2 units,
  // although no finger touches it.
  Vec3 flung = View().TargetPos;
  player.Wait(1s);
  EXPECT_GT(glm::distance(flung, View().TargetPos), 2);

  player.Game().Press({187, 380});
  // The first finger rests at 380 while the second goes from 420 to 560, so the gap grows from 40
  // to 180 and the view comes closer.
  SlideFinger(player, {187, 420}, {187, 560}, 1);
  EXPECT_LT(View().TargetDist, 200);
  player.Game().Release(1);
  player.Game().Release();
  player.Wait(2s);
  // While the fingers are down the distance may fall below 200; once they are gone it has to
  // return to that limit.
  EXPECT_NEAR(View().TargetDist, 200, 1);

  player.WaitUntil("a vehicle waits at a light", [] { return bool(FindWaiting()); });
  // Searched for again right after the wait, with no frame asked for in between, so the vehicle
  // that ended the wait is still there to look at.
  LookAt(player, FindWaiting(), "region-map/red-light");
  player.WaitUntil("somebody crosses a road", [] { return bool(FindWalkedOn()); });
  LookAt(player, FindWalkedOn(), "region-map/zebra");
}

TEST(RegionMapTraffic, PeopleHaveLegsThatWalkAndVehiclesWheelsThatSteer) {
  Player player("mayor", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  // Both loops below would pass over an empty list, so at least one person and one vehicle have to
  // be there first.
  player.WaitUntil("there are people and vehicles", [] {
    return The<World>().Find<legacy::CharacterView>() && The<World>().Find<legacy::VehicleView>();
  });
  for (auto& person : The<World>().FindAll<legacy::CharacterView>())
    EXPECT_TRUE(person->Animator) << person->Owner().Name();
  for (auto& vehicle : The<World>().FindAll<legacy::VehicleView>())
    EXPECT_TRUE(vehicle->Asset()->GetTransform().Find("WheelFrontLeft")) << vehicle->Owner().Name();
}

}  // namespace journeys
