#pragma once

#include "engine/base/Enum.h"

namespace match3 {

// The boosters as the board's host and analytics name them. The backend's `Match3ItemType` runs the other way round.
enum class Match3BoosterType { Hook, Brush, Eraser };
BOOST_DESCRIBE_ENUM(Match3BoosterType, Hook, Brush, Eraser)

}  // namespace match3
