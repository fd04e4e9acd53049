#pragma once

#include "engine/base/Enum.h"

namespace match3 {

// The boosters by what they do, as their definitions and the saved progress name them.
enum class BoosterType { Swap, RowColumn, Cell };
BOOST_DESCRIBE_ENUM(BoosterType, Swap, RowColumn, Cell)

}  // namespace match3
