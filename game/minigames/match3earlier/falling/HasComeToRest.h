#pragma once

#include "game/minigames/match3earlier/board/Board.h"
#include "game/minigames/match3earlier/board/LevelChannels.h"
#include "game/minigames/match3earlier/falling/Falling.h"

namespace minigames::match3earlier {

// Whether all that the player has set off is over, also what flies above the board.
bool HasComeToRest(const Board& board, const Falling& falling, const LevelChannels& channels);

}  // namespace minigames::match3earlier
