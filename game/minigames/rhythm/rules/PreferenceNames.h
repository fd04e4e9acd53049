#pragma once

#include "game/minigames/frame/levels/Scores.h"

// What the player's device keeps of the game.
namespace minigames::rhythm::PreferenceNames {

// The song that is played next, as its place in the list.
inline constexpr frame::StoredNumber SongNumber{"SongNumber"};
// How many songs the player has won.
inline constexpr frame::StoredNumber UnlockedSongNumber{"UnlockedSongNumber"};

}  // namespace minigames::rhythm::PreferenceNames
