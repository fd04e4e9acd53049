#pragma once

#include "game/core/input/IOrdered.h"

namespace town {

// For whatever stands among decors and can be touched: of those under a finger, the nearest counts, and not a house
// that is behind it.
class AmongDecors : public IOrdered {
 public:
  int Order() const override { return 1; }
};

}  // namespace town
