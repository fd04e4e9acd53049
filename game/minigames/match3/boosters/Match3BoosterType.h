#pragma once

#include "game/data/minigames/Match3BoosterType.h"

namespace match3 {

using data::Match3BoosterType;

}  // namespace match3
