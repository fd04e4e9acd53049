#pragma once

#include "engine/math/Vector.h"

namespace town::population {

struct BehaviorContext;

// Something that has happened in the town, and what it does to each character around it.
struct CharacterWorldEvent {
  Vec3 EventPosition{0, 0, 0};
  // In cells of the world's grid.
  int SpatialGridNotifyRange = 0;
  std::function<void(BehaviorContext&)> Callback;
};

}  // namespace town::population
