#pragma once

#include "engine/base/Enum.h"
#include "game/minigames/match3/levels/LevelConfig.h"

namespace minigames::match3earlier {

// The kinds of blockers. The numbers are stored.
enum class LockCellType { None_0, Box_1, Tape_2, Infected_3, Carpet_4, Plaster_5, Stucco_6 };
BOOST_DESCRIBE_ENUM(LockCellType, None_0, Box_1, Tape_2, Infected_3, Carpet_4, Plaster_5, Stucco_6)

// A level's code begins with the kind. A second digit tells how many hits are left; without one, the blocker is whole.
constexpr LockCellType KindOf(match3::LockCode code) {
  return LockCellType(int(code) < 10 ? int(code) : int(code) / 10);
}
constexpr std::optional<int> HitsLeftOf(match3::LockCode code) {
  return int(code) < 10 ? std::nullopt : std::optional(int(code) % 10);
}

// Whether it keeps its cell's piece in place and all others out.
constexpr bool IsLock(LockCellType kind) {
  return kind != LockCellType::None_0 && kind != LockCellType::Carpet_4 && kind != LockCellType::Stucco_6;
}

// Whether its cell's piece can be part of no match.
constexpr bool HidesPiece(LockCellType kind) { return IsLock(kind) && kind != LockCellType::Tape_2; }

}  // namespace minigames::match3earlier
