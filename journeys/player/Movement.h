#pragma once

#include "engine/math/Vector.h"

namespace engine {
class Graphic;
}

namespace journeys {

// What a player follows with their eyes: the ground that glides, a sheet that comes, a padlock that opens, a reward
// that flies.
class Movement {
 public:
  // Whether anything has moved or changed since the last look.
  bool LookAgain();

 private:
  std::vector<Vec2> _ground;
  // By what they look like, and where.
  std::map<const engine::Graphic*, Vec3> _graphics;
};

}  // namespace journeys
