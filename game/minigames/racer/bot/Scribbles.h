#pragma once

#include "engine/math/Vector.h"

namespace minigames::racer {

// Lines that nobody would call a wheel, but that fingers draw: slips, sticks, spikes, tangles. With their names.
std::vector<std::pair<std::string, std::vector<Vec2>>> OddLines();

}  // namespace minigames::racer
