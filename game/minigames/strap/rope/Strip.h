#pragma once

#include "engine/data/Fields.h"
#include "engine/math/Vector.h"

namespace minigames::strap {

// A strip of tape, by the two places on the frame at which it sticks.
struct Strip {
  Vec2 From{0, 0}, To{0, 0};

  float Length() const { return glm::distance(From, To); }
  void Fields(engine::Fields& f);
};

// Of all of them together.
float LengthOf(const std::vector<Strip>& strips);

}  // namespace minigames::strap
