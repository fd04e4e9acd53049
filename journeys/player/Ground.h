#pragma once

#include "journeys/player/Player.h"

// How a player gets about on the town's ground, where there is nothing to name.
namespace journeys {

// On two of the centre's bastions.
inline constexpr Vec3 SeasonalTree{-16.2f, 4, -16.2f}, PigeonPerch{9.5f, 2, 17.3f};
inline constexpr auto MysteryBubble = "BubblesParent/BubbleViewMystery";

// Of the district on a spot of the map.
Vec3 CellAt(IntVec2 spot, Vec2 cell);
// Under a decor, by its name in the scene.
Vec3 GroundOf(const std::string& decor);
Vec2 OnScreen(Vec3 point);

// Comes to rest before letting go, so that nothing glides on.
void Slide(Player& player, Vec2 from, Vec2 to);
// Pulls the ground until the point is in the middle of the screen.
void GoTo(Player& player, Vec3 point);
void TapGround(Player& player, Vec3 point);
// Goes to one first. It moves with its bearer, so there is no waiting for it to rest.
void TapMysteryBubble(Player& player);
// From the HUD, by a tap on it.
void OpenCard(Player& player, const std::string& decor);
// While something is being placed. The button counts only once it has come to rest.
void ConfirmPlace(Player& player);
// For a decor that has just been bought: gives it a place in the first district, and confirms.
void PlaceInTheCentre(Player& player);

}  // namespace journeys
