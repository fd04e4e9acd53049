#pragma once

// The games' ids, as the backend, deep links and seasonal events have them. Most are those of the partners that the
// games are about, so each tells the folder of its code.
namespace minigames::frame::MinigameNames {

inline constexpr auto Munchet = "munchet";  // runner/
inline constexpr auto Movaro = "movaro";    // hatch/
inline constexpr auto Pantrix = "pantrix";  // flick/
inline constexpr auto Tradory = "tradory";  // strap/
inline constexpr auto Match = "match3";     // match3/ and, in the older town, match3earlier/
inline constexpr auto Tunario = "tunario";  // rhythm/
inline constexpr auto Cabbo = "cabbo";      // racer/
inline constexpr auto Stack = "stack";      // stack/
inline constexpr auto Cakes = "cakes";
inline constexpr auto Merge = "merge";  // merge/
inline constexpr auto Snail = "snail";  // asleep
inline constexpr auto BlackFriday = "blackfriday";
inline constexpr auto SpringEvent = "springevent";
inline constexpr auto SpringEventTradory = "springevent-tradory";

inline constexpr std::array All{Munchet, Movaro, Pantrix, Tradory,     Match,       Tunario,           Cabbo,
                                Stack,   Cakes,  Merge,   BlackFriday, SpringEvent, SpringEventTradory};

// The stacking game goes by two names.
constexpr bool IsStackMiniGame(std::string_view id) { return id == Stack || id == Cakes; }

// What a seasonal event may be about.
namespace ForSeasonalEvents {

inline constexpr auto Birthday = "birthday";
inline constexpr auto NewYear = "newyear";
inline constexpr auto GlintraBirthday = "puzzle_story";
inline constexpr auto Olympics = "olympics";
inline constexpr auto Trader = "trader";

inline constexpr std::array All{Cabbo,           Munchet,  Pantrix, Stack,       Cakes,
                                BlackFriday,     Birthday, NewYear, SpringEvent, SpringEventTradory,
                                GlintraBirthday, Olympics, Trader};

}  // namespace ForSeasonalEvents

}  // namespace minigames::frame::MinigameNames
