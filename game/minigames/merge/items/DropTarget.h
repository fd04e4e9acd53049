#pragma once

#include "game/minigames/merge/rules/Board.h"

// Places on the board may lie between cells: the middle of the cell (2, 3) is at (2.5, 3.5).
namespace minigames::merge {

// How much of a cell is covered by something as large as a cell whose middle is at `place`: from 0 to 1.
float GetItemsIntersectionAmount(Vec2 place, IntVec2 cell);

// The item that another is merged with when it is dropped at `place`: of those alike, the one that it covers most, if
// that is at least so much.
Ref<ItemEntity> TryGetIntersectingItem(const Board& board, const ItemEntity& dropped, Vec2 place, float leastAmount);

}  // namespace minigames::merge
