/*
 * Measures strips as straight lines between their two ends.
 */
#include "game/minigames/strap/rope/Strip.h"

namespace minigames::strap {

void Strip::Fields(engine::Fields& f) {
  f("From", From);
  f("To", To);
}

bool Strip::Holds(const Bounds& thing) const {
  constexpr float Beside = 0.13f;
  Vec2 way = glm::normalize(To - From), place = Vec2(thing.Center()) - From;
  // The cross product with a unit vector is the distance from the line: for a level strip at y =
  // 1, a centre at y = 1.1 is 0.1 away and held.
  return std::abs(way.x * place.y - way.y * place.x) < Beside;
}

float LengthOf(const std::vector<Strip>& strips) {
  return std::accumulate(strips.begin(), strips.end(), 0.0f,
                         [](float sum, auto& strip) { return sum + strip.Length(); });
}

}  // namespace minigames::strap
