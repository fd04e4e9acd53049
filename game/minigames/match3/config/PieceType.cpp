/*
 * Turns the piece numbers stored in a level into chip ids. It is one switch without state, so a
 * new piece needs its own case here before it can be converted.
 */
#include "game/minigames/match3/config/PieceType.h"

#include "engine/base/Log.h"
#include "game/minigames/match3/config/Consts.h"

namespace match3 {

std::string_view ConvertToName(LegacyPieceType type) {
  using enum LegacyPieceType;
  // `None` gives an empty id, while a piece without a case is logged and then throws.
  switch (type) {
    case None: return "";
    case TennisBall_1: return "Ball";
    case Cnady_2: return "Candy";
    case Egg_3: return "Egg";
    case Spruce_4: return "Spruce";
    case Platform_5: return "Platform";
    case Duckling_6: return "Duck";
    case RowRocket_7: return Consts::HorRocket;
    case ColumnRocket_8: return Consts::VertRocket;
    case Bomb_9: return Consts::Bomb;
    case RainbowBall_10: return Consts::Cube;
    case Airplane_11: return Consts::Airplane;
    case Extra_egg_12: return Consts::ExtraEgg;
    case Canister_block_14: return Consts::Canister;
    // The four strengths share one id, so the strength has to be read from the piece type itself.
    case Nut_block_1hp_17:
    case Nut_block_2hp_18:
    case Nut_block_3hp_19:
    case Nut_block_4hp_20: return Consts::Nut;
    default: Log::Error("add handle for element {}", NameOf(type)); throw ArgumentError("'type' is out of range");
  }
}

}  // namespace match3
