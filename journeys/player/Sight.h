#pragma once

#include "engine/math/Vector.h"

// What a player would make of the screen as it is now, worked out without drawing it.
namespace journeys {

// A point of the screen at which an object is, or why there is none.
struct Sighting {
  std::optional<Vec2> Point;
  std::string Obstacle;
};

// Where it can be seen: on the screen, not faded, not scrolled away and not behind anything.
Sighting LookAt(const SceneObject& object);
// Where a finger would reach it as well, by the ray casts that the game's own input makes.
Sighting ReachFor(const SceneObject& object);

// The texts that can be seen in an object and below it, with a blank between each two.
std::string ReadOut(const SceneObject& object);
// The buttons and texts that can be seen, a line for each.
std::string DescribeScreen();

}  // namespace journeys
