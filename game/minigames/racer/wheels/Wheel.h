#pragma once

#include "engine/math/Vector.h"

namespace minigames::racer {

// A line that somebody has drawn, as a wheel. What it is good for follows from its shape: the line itself rolls over
// the road, and the numbers tell how it does on ice and in mud.
//
// Strokes are measured in points of a screen that is 812 high, 1.2 times as large.
struct Wheel {
  // How many units of the world one of those is.
  static constexpr float Scale = 0.005f, StrokeScale = 1.2f;

  // In units of the world around the hub, which is in the middle of the line.
  std::vector<Vec2> Line;
  // How far the stroke bulges from a straight line.
  float NonLinearCoef = 0;
  int AmountOfSharpAngles = 0;

  // Of a stroke in points of the screen.
  static Wheel Drawn(std::vector<Vec2> stroke);

  // The lowest point seen from the hub once the wheel has turned by this angle, in radians.
  float Lowest(float turn = 0) const;
  bool IsEmpty() const { return Line.size() < 2; }
};

// How far the points between the first and the last are from the straight line between those, on average.
float GetNonLinearCoef(std::span<const Vec2> points);
// At how many points the line turns by 60 degrees or more.
int GetKikiCoef(std::span<const Vec2> points);

}  // namespace minigames::racer
