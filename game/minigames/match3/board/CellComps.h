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

// Obstacles that keep the cell's chip in place and shield it from hits.
enum class CellBlockerType { None = 0, Infection = 1, Tape = 2, Web = 4, Stone = 8 };

// Under how many layers of one the chip can still be matched.
constexpr int LayersToMatchUnder(CellBlockerType kind) {
  return kind == CellBlockerType::Tape ? std::numeric_limits<int>::max() : kind == CellBlockerType::Web ? 1 : 0;
}

constexpr CellBlockerType WithFlag(CellBlockerType flags, CellBlockerType flag, bool isSet) {
  return CellBlockerType(isSet ? int(flags) | int(flag) : int(flags) & ~int(flag));
}

// Which of them are on the cell, and which keep its chip out of matches. Neither is there without a flag.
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

// Takes a layer off one that keeps its chip in place, when its system has its turn.
struct EraseTapeReq {
  IntVec2 Coord{0, 0};
};
struct EraseWebReq {
  IntVec2 Coord{0, 0};
};
struct EraseStoneReq {
  IntVec2 Coord{0, 0};
};

// One of the things that a goal of this type counts on the board.
struct OnBoardLevelTaskMark {
  match3::TaskType TaskType = match3::TaskType::None;
};

// On the cell where a portal begins.
struct Portal {
  IntVec2 OutCoord{0, 0};
};

}  // namespace match3
