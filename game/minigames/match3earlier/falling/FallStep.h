#pragma once

#include "game/minigames/match3earlier/board/Board.h"

namespace minigames::match3earlier {

// Where a piece goes next.
struct FallStep {
  IntVec2 To{0, 0};
  // Nothing for a step to a neighbour.
  const Teleport* Portal = nullptr;
};

// Straight down if there is room, or through a portal. Else into a gap beside that, first to the left, which nothing
// else comes to fill. Nothing for a piece that stays.
std::optional<FallStep> FindFallStep(const Board& board, const GamePiece& piece);

}  // namespace minigames::match3earlier
