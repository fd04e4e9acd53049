/*
 * Names the kinds of goal, in one byte each, and describes them for reflection.
 */
#pragma once

#include "engine/base/Enum.h"

namespace match3 {

// What a goal of a level counts.
enum class TaskType : uint8_t {
  None,
  TennisBall,
  Candy,
  Egg,
  Spruce,
  Platform,
  Duckling,
  // From here on the numbers part from `LegacyPieceType`: `Bomb` is 10 here and 9 there, so a cast
  // does not convert.
  Carpet,
  RowRocket,
  ColumnRocket,
  Bomb,
  RainbowBall,
  Airplane,
  Enema_block,
  Canister_block,
  InsulatingTape_block,
  CinemaClapperboard_block,
  Extra_egg,
  Ribbon,
  Infection,
  Nut,
  Plaster,
  Stucco
};
// A value missing from this list is unknown to reflection.
BOOST_DESCRIBE_ENUM(TaskType, None, TennisBall, Candy, Egg, Spruce, Platform, Duckling, Carpet, RowRocket, ColumnRocket,
                    Bomb, RainbowBall, Airplane, Enema_block, Canister_block, InsulatingTape_block,
                    CinemaClapperboard_block, Extra_egg, Ribbon, Infection, Nut, Plaster, Stucco)

}  // namespace match3
