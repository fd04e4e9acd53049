#pragma once

#include "engine/math/Vector.h"

namespace town::map {

// Where a decor stands: its district, and there its cell with the smallest x and y.
struct DecorPlace {
  int64_t DistrictId = 0;
  IntVec2 Coord{};

  bool operator==(const DecorPlace&) const = default;
};

// Why a decor is being placed: it is bought, or moved.
enum class DecorEditAction : uint8_t { None, Purchase, Shuffle };
BOOST_DESCRIBE_ENUM(DecorEditAction, None, Purchase, Shuffle)

}  // namespace town::map
