#pragma once

#include "engine/scene/Component.h"

namespace minigames::strap {

// Ice on the van's frame, on which no tape sticks.
class Protector final : public Component {
 public:
  // Seen from the van.
  Vec2 Min{0, 0}, Max{0, 0};

  void Fields(engine::Fields& f) override;

  bool Covers(Vec2 point) const {
    return glm::all(glm::greaterThan(point, Min)) && glm::all(glm::lessThan(point, Max));
  }
  // As a tape slips off it.
  void Glint();
};

}  // namespace minigames::strap
