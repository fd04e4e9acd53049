#pragma once

// The ids of the arcade games and of the earlier match-three, as the backend and seasonal events have them.
namespace minigames::frame::MinigameNames {

inline constexpr std::string_view Munchet = "munchet";
inline constexpr std::string_view Movaro = "movaro";
inline constexpr std::string_view Pantrix = "pantrix";
inline constexpr std::string_view Tradory = "tradory";
inline constexpr std::string_view Match = "match3";
inline constexpr std::string_view Tunario = "tunario";
inline constexpr std::string_view Cabbo = "cabbo";
inline constexpr std::string_view Stack = "stack";
inline constexpr std::string_view Cakes = "cakes";
inline constexpr std::string_view Merge = "merge";
inline constexpr std::string_view BlackFriday = "blackfriday";
inline constexpr std::string_view SpringEvent = "springevent";
inline constexpr std::string_view SpringEventTradory = "springevent-tradory";

inline constexpr std::array All{Munchet, Movaro, Pantrix, Tradory,     Match,       Tunario,           Cabbo,
                                Stack,   Cakes,  Merge,   BlackFriday, SpringEvent, SpringEventTradory};

// The stacking game goes by two names.
constexpr bool IsStackMiniGame(std::string_view id) { return id == Stack || id == Cakes; }

// What a seasonal event may be about.
namespace ForSeasonalEvents {

inline constexpr std::string_view Birthday = "birthday";
inline constexpr std::string_view NewYear = "newyear";
inline constexpr std::string_view GlintraBirthday = "puzzle_story";
inline constexpr std::string_view Olympics = "olympics";
inline constexpr std::string_view Trader = "trader";

inline constexpr std::array All{Cabbo,           Munchet,  Pantrix, Stack,       Cakes,
                                BlackFriday,     Birthday, NewYear, SpringEvent, SpringEventTradory,
                                GlintraBirthday, Olympics, Trader};

}  // namespace ForSeasonalEvents

}  // namespace minigames::frame::MinigameNames
