#pragma once

#include "game/minigames/match3/config/Consts.h"

namespace match3 {

// What kind of chip an id names.
namespace BonusUtils {

constexpr bool IsBomb(std::string_view id) { return id == Consts::Bomb; }
constexpr bool IsHorRocket(std::string_view id) { return id == Consts::HorRocket; }
constexpr bool IsVertRocket(std::string_view id) { return id == Consts::VertRocket; }
constexpr bool IsRocket(std::string_view id) { return IsHorRocket(id) || IsVertRocket(id); }
constexpr bool IsAirplane(std::string_view id) { return id == Consts::Airplane; }
constexpr bool IsCube(std::string_view id) { return id == Consts::Cube; }
constexpr bool IsCanister(std::string_view id) { return id == Consts::Canister; }
constexpr bool IsNut(std::string_view id) { return id == Consts::Nut; }
constexpr bool IsExtraEgg(std::string_view id) { return id == Consts::ExtraEgg; }

constexpr bool IsBonus(std::string_view id) { return IsRocket(id) || IsCube(id) || IsAirplane(id) || IsBomb(id); }
// A hit doesn't remove it: it has its own way of leaving the board.
constexpr bool IsSturdy(std::string_view id) { return IsCanister(id) || IsNut(id); }
constexpr bool IsRegular(std::string_view id) { return !IsBonus(id) && !IsSturdy(id) && !IsExtraEgg(id); }

}  // namespace BonusUtils

}  // namespace match3
