#pragma once

#include "engine/data/Fields.h"
#include "engine/math/Bounds.h"

namespace minigames::strap {

// A strip of tape, by the two places on the frame at which it sticks.
struct Strip {
  Vec2 From{0, 0}, To{0, 0};

  float Length() const { return glm::distance(From, To); }
  // Whether it lies across the middle of a thing, whose bounds are seen from the van.
  bool Holds(const Bounds& thing) const;
  void Fields(engine::Fields& f);
};

// Of all of them together.
float LengthOf(const std::vector<Strip>& strips);

}  // namespace minigames::strap
