#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/SceneObject.h"
#include "game/minigames/match3/config/TaskType.h"

namespace match3 {

// What every cell's entity has.
struct CellComp {
  IntVec2 Coord{0, 0};
  Vec3 WorldPos{0, 0, 0};
};

enum class CellBlockerType { None = 0, Infection = 1, Tape = 2, Web = 4, Stone = 8 };

constexpr CellBlockerType WithFlag(CellBlockerType flags, CellBlockerType flag, bool isSet) {
  return CellBlockerType(isSet ? int(flags) | int(flag) : int(flags) & ~int(flag));
}

// What keeps the cell's chip in place and shields it from hits; and what keeps it out of matches. Neither is there
// without a flag.
struct CellBlockerStatus {
  CellBlockerType Flags = CellBlockerType::None;
};
struct CombinationBlocker {
  CellBlockerType Flags = CellBlockerType::None;
};

// What obstacles put on their cells, for the rules of the board to read. `Piece` shows the `Lvl` layers that are left.
struct LayeredMark {
  int Lvl = 0;
  Ref<SceneObject> Piece;
};
struct StoneMark : LayeredMark {};
struct TapeMark : LayeredMark {};
struct WebMark : LayeredMark {};
struct StuccoMark : LayeredMark {};
struct InfectionMark {};
struct CarpetMark {};

// One of the things that a goal of this type counts on the board.
struct OnBoardLevelTaskMark {
  match3::TaskType TaskType = match3::TaskType::None;
};

// On the cell where a portal begins.
struct Portal {
  IntVec2 OutCoord{0, 0};
};

}  // namespace match3
