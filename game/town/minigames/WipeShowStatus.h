#pragma once

namespace town::minigames {

// Which screens offer to reset the progress in the minigames.
enum class WipeShowStatus : uint8_t { None = 0, UserProfile = 1, MiniGames = 2, Both = UserProfile | MiniGames };

constexpr bool Includes(WipeShowStatus status, WipeShowStatus screen) { return (int(status) & int(screen)) != 0; }

}  // namespace town::minigames
