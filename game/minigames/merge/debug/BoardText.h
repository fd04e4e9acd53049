#pragma once

#include "game/minigames/merge/network/UserNetworkState.h"

namespace minigames::merge {

// Boards that people write: a row for a row, with words for its cells, the highest first.
//
//     "[Log1]  .",
//     "(Tree1) ParkGen2:1"
//
// Items are named by their metas. One in round brackets is locked, one in square brackets hidden, and "ParkGen2:1" has
// one use left. "." is an empty cell, "~" belongs to the large item beside it. Ids are 1, 2, 3... in the order of
// reading.
BoardNetworkState ReadBoard(const std::vector<std::string>& rows);

std::vector<std::string> WordsOf(const std::string& row);

}  // namespace minigames::merge
