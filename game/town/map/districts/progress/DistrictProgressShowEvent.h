#pragma once

#include "engine/math/Vector.h"

namespace town::map {

// A decor has brought its district on.
struct DistrictProgressShowEvent {
  float From = 0, To = 0;
  // Those of the district.
  std::vector<std::string> Tags;
  Vec3 UnitPositionWorld{0, 0, 0};
};

}  // namespace town::map
