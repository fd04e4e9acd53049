/*
 * Turns a stroke into a wheel by scaling it, measuring its shape and centring it on the hub. Both
 * measures are taken after `StrokeScale` but before `Scale`, so the bulge is not in units of the
 * world.
 */
#include "game/minigames/racer/wheels/Wheel.h"

namespace minigames::racer {

namespace {

float DistancePointLine(Vec2 point, Vec2 start, Vec2 end) {
  Vec2 way = end - start;
  float length = glm::length(way);
  if (length > 1e-6f) way /= length;
  // Clamping makes this the distance to the stretch between the ends, not to the endless line. If
  // the ends coincide, it is the distance to that point.
  return glm::distance(point, start + way * std::clamp(glm::dot(way, point - start), 0.0f, length));
}

float GetCosOfMiddle(Vec2 a, Vec2 b, Vec2 c) {
  return glm::dot(a - b, c - b) / (glm::distance(a, b) * glm::distance(b, c));
}

}  // namespace

float GetNonLinearCoef(std::span<const Vec2> points) {
  if (points.size() < 3) return 0;
  float sum = 0;
  for (size_t i = 1; i + 1 < points.size(); ++i) sum += DistancePointLine(points[i], points.front(), points.back());
  return sum / float(points.size() - 2);
}

int GetKikiCoef(std::span<const Vec2> points) {
  constexpr float CosOf120Degrees = -0.5f;
  int count = 0;
  for (size_t i = 1; i + 1 < points.size(); ++i) {
    // Going straight on is an angle of 180 degrees with a cosine of -1. A right angle has 0 and
    // counts.
    count += GetCosOfMiddle(points[i - 1], points[i], points[i + 1]) >= CosOf120Degrees;
  }
  return count;
}

Wheel Wheel::Drawn(std::vector<Vec2> stroke) {
  if (stroke.size() < 2) return {};
  for (Vec2& point : stroke) point *= StrokeScale;
  Vec2 middle(0);
  // Averages the midpoints of neighbours, so the two end points weigh half as much as the others:
  // x at 0, 1 and 5 gives 1.75.
  for (size_t i = 1; i < stroke.size(); ++i) middle += (stroke[i - 1] + stroke[i]) / 2.0f;
  middle /= float(stroke.size() - 1);

  Wheel wheel{.NonLinearCoef = GetNonLinearCoef(stroke), .AmountOfSharpAngles = GetKikiCoef(stroke)};
  for (Vec2 point : stroke) wheel.Line.push_back((point - middle) * Scale);
  return wheel;
}

float Wheel::Lowest(float turn) const {
  // Starting at the hub's height, the result is never above 0, and an empty line gives 0.
  float lowest = 0;
  for (Vec2 point : Line) lowest = std::min(lowest, std::sin(turn) * point.x + std::cos(turn) * point.y);
  return lowest;
}

}  // namespace minigames::racer
