/*
 * Names that tie a scene's context to its maker: `SCENE_LOGIC` registers under one, and the
 * factory looks it up by the same. They are compared as whole strings, so a single different
 * letter finds no maker and `MakerOf` throws.
 */
#pragma once

namespace app::SceneNames {

inline constexpr std::string_view Empty = "Empty";
inline constexpr std::string_view Tovnik = "Tovnik";
inline constexpr std::string_view LegacyTovnik = "LegacyTovnik";
inline constexpr std::string_view Pantrix = "Minigames/QPantrix/Scenes/InitialScene";
inline constexpr std::string_view Movaro = "Minigames/QMovaro/Scenes/InitialScene";
inline constexpr std::string_view Tradory = "Minigames/QTradory/Scenes/Tovnik2/InitialScene";
inline constexpr std::string_view Munchet = "Minigames/QMunchet/Scenes/InitialScene";
inline constexpr std::string_view Cabbo = "Minigames/QCabbo/Scenes/InitialScene";
inline constexpr std::string_view Stack = "Minigames/StackGame/Scenes/InitialScene";
inline constexpr std::string_view Tunario = "Minigames/QTunario/Scenes/Tovnik2/InitialScene";
inline constexpr std::string_view Merge2 = "Packages/com.quor.minigames.merge2/Runtime/Scenes/Merge2InitialScene";
// Like Tradory and Tunario it has a `Tovnik2` part that the other minigames lack, so a name can't
// be put together from a pattern.
inline constexpr std::string_view Match3 = "Minigames/Match3/Scenes/Tovnik2/InitialScene";
// Where developers start minigames without the town.
inline constexpr std::string_view Emulator = "QTovnikEmulator";
inline constexpr std::string_view WebScreen = "WebScreen";

}  // namespace app::SceneNames
