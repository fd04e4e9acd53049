#pragma once

#include "engine/math/Vector.h"
#include "game/minigames/match3/config/TaskType.h"

// What moves are worth to a decent player of either match-three game.
namespace match3::MoveValues {

// Any chip makes room for new ones, and any layer of an obstacle opens the board.
constexpr float AnyChip = 0.15f, AnyLayer = 0.8f;
// Of two equal moves, the one further down stirs more chips.
constexpr float PerCellDown = 0.04f;
// How little two moves may differ for either to be made.
constexpr float Whim = 0.3f;

// Of a step towards a goal. The harder a thing is to come by, the more it counts.
float OfGoal(TaskType type);

// Of what lies around a bonus that goes off.
bool IsInBlast(IntVec2 offset, int reach);
bool IsInCross(IntVec2 offset, int width);

}  // namespace match3::MoveValues
