#pragma once

#include "engine/base/Enum.h"

namespace data {

// The match-three boosters as boards, arcade games and analytics name them. `Match3ItemType` runs the other way round.
enum class Match3BoosterType { Hook, Brush, Eraser };
BOOST_DESCRIBE_ENUM(Match3BoosterType, Hook, Brush, Eraser)

}  // namespace data
