/*
 * Makes a fixed set of test strokes: some from corners written down here, others from random
 * corners. Both kinds pass through OnSheet, which thins them out, so they reach the caller with
 * the same limits on points.
 */
#include "game/minigames/racer/bot/Scribbles.h"

#include "engine/random/Random.h"
#include "game/minigames/racer/wheels/Sketches.h"

namespace minigames::racer {

namespace {

// As a sheet takes a line down: no two points are closer than this, and there are only so many.
constexpr float Spacing = 8.4f;
constexpr size_t MostPoints = 76;

// Compares a point with all those kept so far, not just the last one, so a line that crosses or
// retraces itself loses points there. Past the limit the rest of the line is cut off.
std::vector<Vec2> OnSheet(std::span<const Vec2> corners) {
  std::vector<Vec2> line;
  for (Vec2 point : StrokeThrough(corners, Spacing)) {
    bool isClose = std::ranges::any_of(line, [&](Vec2 other) { return glm::distance(other, point) < Spacing - 0.1f; });
    if (!isClose && line.size() < MostPoints) line.push_back(point);
  }
  return line;
}

// The size is drawn first, so that small tangles come up too: a factor of 0.1 keeps the corners
// within 17 by 13 of the middle.
std::vector<Vec2> Tangle(uint32_t seed) {
  constexpr Vec2 Sheet(170, 130);
  Random luck(seed);
  Vec2 reach = Sheet * luck.Float(0.1f, 1);
  std::vector<Vec2> corners;
  // Counts down to 0 inclusive, so a drawn 2 makes three corners.
  for (int i = luck.Int(2, 9); i >= 0; --i) corners.push_back(reach * Vec2(luck.Float(-1, 1), luck.Float(-1, 1)));
  return OnSheet(corners);
}

}  // namespace

std::vector<std::pair<std::string, std::vector<Vec2>>> OddLines() {
  const std::pair<const char*, std::vector<Vec2>> drawn[] = {
      {"two points", {{0, 0}, {9, 0}}},
      {"slip", {{0, 0}, {26, 0}}},
      {"short flat line", {{0, 0}, {42, 0}}},
      {"short upright line", {{0, 0}, {0, 42}}},
      {"flat line", {{0, 0}, {100, 0}}},
      {"dot", {{0, 0}, {10, 8}, {0, 18}, {-10, 8}, {0, 0}}},
      {"stick", {{-170, 0}, {170, 0}}},
      {"pole", {{0, -130}, {0, 130}}},
      {"spike", {{-150, 0}, {-130, 20}, {-110, 0}, {-130, -20}, {170, 0}}},
      {"hook", {{-150, -100}, {150, -100}, {150, 0}}},
      {"zigzag", {{-160, 40}, {-120, -40}, {-80, 40}, {-40, -40}, {0, 40}, {40, -40}, {80, 40}, {120, -40}}},
      {"small zigzag", {{-30, 12}, {-15, -12}, {0, 12}, {15, -12}, {30, 12}}},
      {"arc", {{-120, -60}, {-90, 10}, {-40, 50}, {40, 50}, {90, 10}, {120, -60}}},
      {"box", {{-130, -120}, {130, -120}, {130, 120}, {-130, 120}, {-130, -110}}},
  };
  std::vector<std::pair<std::string, std::vector<Vec2>>> lines;
  for (auto& [name, corners] : drawn) lines.emplace_back(name, OnSheet(corners));
  constexpr uint32_t Tangles = 24;
  // The seed is part of the name, so a tangle that causes trouble can be made again without the
  // others.
  for (uint32_t seed = 1; seed <= Tangles; ++seed) lines.emplace_back(fmt::format("tangle {}", seed), Tangle(seed));
  return lines;
}

}  // namespace minigames::racer
