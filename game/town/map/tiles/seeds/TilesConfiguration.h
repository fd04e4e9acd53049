#pragma once

#include <cstdint>

namespace town::map {

// The seed of a district's layout, and the hash of the grid that it was made for.
struct TilesConfiguration {
  int32_t HashCode = 0;
  int32_t Seed = 0;

  bool operator==(const TilesConfiguration&) const = default;
};

}  // namespace town::map
