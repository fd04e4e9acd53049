#pragma once

#include "game/minigames/match3/config/PieceType.h"

namespace minigames::match3earlier {

// Both match-three games have the same pieces, and store them by the same numbers.
using PieceType = match3::LegacyPieceType;

// Those that come in from above.
constexpr bool IsOrdinary(PieceType type) { return type >= PieceType::TennisBall_1 && type <= PieceType::Duckling_6; }

constexpr bool IsBonus(PieceType type) { return type >= PieceType::RowRocket_7 && type <= PieceType::Airplane_11; }

// These never match. Some want to be led out at the bottom, nuts want to be cracked.
constexpr bool IsBlock(PieceType type) { return type >= PieceType::Enema_block_13; }

constexpr bool CanMatch(PieceType type) { return type != PieceType::None && !IsBonus(type) && !IsBlock(type); }

}  // namespace minigames::match3earlier
