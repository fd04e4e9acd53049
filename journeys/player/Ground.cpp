/*
 * Finds its way on the town's ground by projecting points through the main camera and dragging the
 * map. GoTo is what the rest builds on: it brings a point to the middle of the screen, where a tap
 * can then reach it. Heights are set to 0 before that, so that it aims at the ground beneath a
 * thing.
 */
#include "journeys/player/Ground.h"

#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"

namespace journeys {

// Districts lie 36 apart, and x runs against the spot and the cell, while z runs with them. Cell
// (4, 4) is at (12, 0, -12) on spot (0, 0), and at (-24, 0, -12) on spot (1, 0).
Vec3 CellAt(IntVec2 spot, Vec2 cell) { return {-36.0f * spot.x + 16 - cell.x, 0, 36.0f * spot.y - 16 + cell.y}; }

Vec3 GroundOf(const std::string& decor) {
  return Target("Decors/" + decor + "/AssetRoot").FindAll().at(0)->GetTransform().Parent()->Position() * Vec3(1, 0, 1);
}

Vec2 OnScreen(Vec3 point) { return Vec2(Camera::Main()->WorldToScreen(point)); }

void Slide(Player& player, Vec2 from, Vec2 to) {
  player.Game().Press(from);
  // Halfway at frame 6, there at frame 12, and still for the 18 that are left.
  for (int frame = 1; frame <= 30; ++frame) player.Game().Move(glm::mix(from, to, std::min(float(frame) / 12, 1.0f)));
  player.Game().Release();
  player.Wait(0.3s);
}

void GoTo(Player& player, Vec3 point) {
  Vec2 size = The<Screen>().Size(), reach = size * 0.2f;
  // Two places to take hold of; a pull that moves the point by less than 1 changes to the other.
  Vec2 start = size * Vec2(0.5f, 0.75f), elsewhere = size * Vec2(0.5f, 0.4f);
  // Its scene may end meanwhile.
  for (int pull = 0; pull < 40 && Camera::Main() && glm::distance(OnScreen(point), size / 2.0f) > 20; ++pull) {
    Vec2 before = OnScreen(point);
    // On a screen 1000 wide, a point at 900 is 400 off the middle, but one pull covers at most a
    // fifth, 200.
    Slide(player, start, start + glm::clamp(size / 2.0f - before, -reach, reach));
    // It has taken hold of a building there.
    if (Camera::Main() && glm::distance(OnScreen(point), before) < 1) std::swap(start, elsewhere);
  }
}

void TapGround(Player& player, Vec3 point) {
  player.Game().Tap(OnScreen(point));
  player.Wait(0.1s);
}

void TapMysteryBubble(Player& player) {
  auto bubble = Target(MysteryBubble).FindAll().at(0);
  GoTo(player, bubble->GetTransform().Position() * Vec3(1, 0, 1));
  // The balloon's position is read after GoTo, as it has moved on meanwhile.
  player.Game().Tap(OnScreen(bubble->GetTransform().Find("Near/Swell/Balloon")->Position()));
}

void OpenCard(Player& player, const std::string& decor) {
  player.WaitFor("Hud/Player");
  GoTo(player, GroundOf(decor));
  player.Tap("Decors/" + decor);
  player.WaitFor("MapItem/Card/Description");
  player.Wait(1s);
}

void ConfirmPlace(Player& player) {
  player.WaitFor("MapEditing/Confirm");
  player.Wait(0.4s);
  player.Tap("MapEditing/Confirm");
}

void PlaceInTheCentre(Player& player) {
  player.WaitFor("MapEditing/PickPlace/Header");
  player.Wait(1s);
  Vec3 place = CellAt({0, 0}, {4, 4});
  GoTo(player, place);
  TapGround(player, place);
  ConfirmPlace(player);
}

}  // namespace journeys
