#pragma once

// The games' ids, as the backend and deep links have them.
namespace town::minigames::MiniGameNames {

inline constexpr auto Match3 = "match3";
inline constexpr auto Merge2 = "merge";
inline constexpr auto Snail = "snail";
inline constexpr auto Stack = "stack";
inline constexpr auto Tradory = "tradory";
inline constexpr auto Cabbo = "cabbo";
inline constexpr auto Movaro = "movaro";
inline constexpr auto Tunario = "tunario";
inline constexpr auto Pantrix = "pantrix";
inline constexpr auto Munchet = "munchet";

}  // namespace town::minigames::MiniGameNames
