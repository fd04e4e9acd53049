#pragma once

#include "game/legacy/traffic/roads/PathNodeSearch.h"

namespace legacy {

// A vehicle's way over several paths, and how far it has come.
class VehiclePath {
 public:
  struct Place {
    const CurvePath& Path;
    float Distance;
  };

  // Begins on the first path, so far from its start. Throws without one.
  VehiclePath(Route route, float distance);

  // Answers whether the way goes on.
  bool Advance(float step);
  // What lies so far ahead. Beyond the end of the way it is the last path.
  Place GetPathAhead(float offset) const;

 private:
  Route _route;
  size_t _index = 0;
  float _distance;
};

}  // namespace legacy
