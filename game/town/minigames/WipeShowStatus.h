#pragma once

namespace town::minigames {

// Which screen offers to reset the progress in the minigames.
enum class WipeShowStatus : uint8_t { None, UserProfile, MiniGames };

}  // namespace town::minigames
