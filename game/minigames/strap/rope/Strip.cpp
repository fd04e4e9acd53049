#include "game/minigames/strap/rope/Strip.h"

namespace minigames::strap {

void Strip::Fields(engine::Fields& f) {
  f("From", From);
  f("To", To);
}

float LengthOf(const std::vector<Strip>& strips) {
  return std::accumulate(strips.begin(), strips.end(), 0.0f,
                         [](float sum, auto& strip) { return sum + strip.Length(); });
}

}  // namespace minigames::strap
