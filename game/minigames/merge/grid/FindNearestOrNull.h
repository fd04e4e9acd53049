#pragma once

#include "engine/math/Vector.h"

namespace minigames::merge {

// The cell of a board nearest to `start` that suits, be it `start` itself. Of several in one ring around it, those
// straight above, below, to the right and to the left come first; a corner comes last.
std::optional<IntVec2> FindNearestOrNull(IntVec2 gridSize, IntVec2 start, const std::function<bool(IntVec2)>& suits);

}  // namespace minigames::merge
