/*
 * Makes the strokes of the model wheels in two steps: `CornersOf` gives an outline around the
 * middle, and `StrokeThrough` sets evenly spaced points along it.
 */
#include "game/minigames/racer/wheels/Sketches.h"

namespace minigames::racer {

namespace {

constexpr float Turn = 2 * std::numbers::pi_v<float>;

// Corners at these distances from the middle take turns. The last one stops short of the first, as fingers do.
std::vector<Vec2> Around(int corners, float outer, float inner) {
  std::vector<Vec2> points;
  for (int i = 0; i <= corners; ++i) {
    // Begins a quarter turn from the x axis. The last point lies 0.3 of a step before the full
    // turn: with 10 corners, at 0.97 of it.
    float angle = Turn * (0.25f + (i < corners ? float(i) : float(corners) - 0.3f) / float(corners));
    points.push_back(Vec2(std::cos(angle), std::sin(angle)) * (i % 2 ? inner : outer));
  }
  return points;
}

std::vector<Vec2> CornersOf(Sketch sketch) {
  switch (sketch) {
    case Sketch::Circle: return Around(40, 92, 92);
    case Sketch::Button: return Around(24, 42, 42);
    case Sketch::Wedge: return {{0, 120}, {-105, -60}, {105, -60}, {10, 110}};
    case Sketch::Star: return Around(10, 95, 50);
    case Sketch::Burr: return Around(10, 47, 24);
    case Sketch::Stick: return {{-155, 0}, {155, 0}};
  }
  return {};
}

}  // namespace

// Needs at least one corner and a spacing above 0.
std::vector<Vec2> StrokeThrough(std::span<const Vec2> corners, float spacing) {
  std::vector<Vec2> stroke{corners.front()};
  for (Vec2 corner : corners.subspan(1)) {
    // What is left before a corner is carried into the next leg, so corners may be cut. From 0 to
    // 20 with a spacing of 8.4, points lie at 0, 8.4 and 16.8.
    for (float left; (left = glm::distance(stroke.back(), corner)) >= spacing;) {
      stroke.push_back(stroke.back() + (corner - stroke.back()) * (spacing / left));
    }
  }
  return stroke;
}

std::vector<Vec2> StrokeOf(Sketch sketch) {
  constexpr float Spacing = 8.4f;
  return StrokeThrough(CornersOf(sketch), Spacing);
}

}  // namespace minigames::racer
