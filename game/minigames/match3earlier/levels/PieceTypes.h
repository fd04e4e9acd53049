#pragma once

#include "game/minigames/match3/config/PieceType.h"
#include "game/minigames/match3/config/TaskType.h"

namespace minigames::match3earlier {

// Both match-three games have the same pieces, and store them by the same numbers.
using PieceType = match3::LegacyPieceType;

// Those that come in from above.
constexpr bool IsOrdinary(PieceType type) { return type >= PieceType::TennisBall_1 && type <= PieceType::Duckling_6; }

constexpr bool IsBonus(PieceType type) { return type >= PieceType::RowRocket_7 && type <= PieceType::Airplane_11; }

// These never match. Some want to be led out at the bottom, nuts want to be cracked.
constexpr bool IsBlock(PieceType type) { return type >= PieceType::Enema_block_13; }
constexpr bool IsLedOut(PieceType type) { return IsBlock(type) && type < PieceType::Nut_block_1hp_17; }

// The goal for which such a piece counts.
constexpr match3::TaskType GoalOf(PieceType type) {
  if (IsOrdinary(type)) return match3::TaskType(type);
  if (IsBonus(type)) return match3::TaskType(int(type) + 1);
  if (type == PieceType::Extra_egg_12) return match3::TaskType::Extra_egg;
  if (type >= PieceType::Nut_block_1hp_17 && type <= PieceType::Nut_block_4hp_20) return match3::TaskType::Nut;
  return IsLedOut(type) ? match3::TaskType(type) : match3::TaskType::None;
}

// Whether the goal is about what lies on the board. For all others, pieces are gathered.
constexpr bool IsAboutBoard(match3::TaskType goal) {
  using enum match3::TaskType;
  return goal == Carpet || goal == Ribbon || goal == Infection || goal == Plaster || goal == Stucco;
}

constexpr bool CanMatch(PieceType type) { return type != PieceType::None && !IsBonus(type) && !IsBlock(type); }

}  // namespace minigames::match3earlier
