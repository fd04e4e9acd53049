#pragma once

#include "engine/base/Enum.h"

namespace match3 {

// What can stand in a cell when a level starts. The numbers are stored, and shared with the earlier game.
enum class LegacyPieceType {
  None,
  TennisBall_1,
  Cnady_2,
  Egg_3,
  Spruce_4,
  Platform_5,
  Duckling_6,
  RowRocket_7,
  ColumnRocket_8,
  Bomb_9,
  RainbowBall_10,
  Airplane_11,
  Extra_egg_12,
  Enema_block_13,
  Canister_block_14,
  InsulatingTape_block_15,
  CinemaClapperboard_block_16,
  Nut_block_1hp_17,
  Nut_block_2hp_18,
  Nut_block_3hp_19,
  Nut_block_4hp_20,
  Plaster_block_21
};
BOOST_DESCRIBE_ENUM(LegacyPieceType, None, TennisBall_1, Cnady_2, Egg_3, Spruce_4, Platform_5, Duckling_6, RowRocket_7,
                    ColumnRocket_8, Bomb_9, RainbowBall_10, Airplane_11, Extra_egg_12, Enema_block_13,
                    Canister_block_14, InsulatingTape_block_15, CinemaClapperboard_block_16, Nut_block_1hp_17,
                    Nut_block_2hp_18, Nut_block_3hp_19, Nut_block_4hp_20, Plaster_block_21)

// The id of its kind of chip. Fails for the pieces that only the earlier game has.
std::string_view ConvertToName(LegacyPieceType type);

}  // namespace match3
