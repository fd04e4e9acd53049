#pragma once

namespace minigames::racer {

// The wheels that the roads ask for, as a finger would draw them.
enum class Sketch : uint8_t {
  // Fast on the flat.
  Circle,
  // Low enough for tunnels.
  Button,
  // Climbs stairs.
  Wedge,
  // Grips ice.
  Star,
  // Does so in a tunnel.
  Burr,
  // Reaches what is too high for all others.
  Stick,
};
BOOST_DESCRIBE_ENUM(Sketch, Circle, Button, Wedge, Star, Burr, Stick)

// In points of the screen around the middle, as far apart as those that a sheet takes down.
std::vector<Vec2> StrokeOf(Sketch sketch);
// A line through these corners with points so far apart.
std::vector<Vec2> StrokeThrough(std::span<const Vec2> corners, float spacing);

}  // namespace minigames::racer
