#include "game/minigames/match3earlier/falling/FallStep.h"

namespace minigames::match3earlier {

namespace {

const std::array Sideways{Directions::Left, Directions::Right};

// Whether no piece can come down from this cell or from above it.
bool IsClosed(const Board& board, IntVec2 cell) {
  for (;; cell += Directions::Up) {
    if (!board.HasCell(cell) || board.IsLocked(cell)) return true;
    if (board.GetPiece(cell)) return false;
  }
}

bool HasLockFrom(const Board& board, IntVec2 cell) {
  for (; cell.y < board.Size().y; cell += Directions::Up) {
    if (board.IsLocked(cell)) return true;
  }
  return false;
}

bool IsTopOpen(const Board& board, IntVec2 above) {
  return above.y < board.Size().y && (!board.GetPiece(above) || board.IsLocked(above) || !board.HasCell(above));
}

}  // namespace

std::optional<FallStep> FindFallStep(const Board& board, const GamePiece& piece) {
  IntVec2 at = piece.Position, below = at + Directions::Down;
  if (board.CouldTakePosition(below)) return FallStep{below};
  if (auto* portal = board.FindTeleport(at)) return FallStep{portal->OutPoint, portal};

  for (IntVec2 side : Sideways) {
    if (board.CouldTakePosition(below + side) && IsClosed(board, at + side)) return FallStep{below + side};
  }
  // Those that the level began with, and bonuses, are quicker to make way.
  if (piece.IsNewSpawnPiece() || !IsTopOpen(board, at + Directions::Up)) return {};
  for (IntVec2 side : Sideways) {
    if (board.CouldTakePosition(below + side) && HasLockFrom(board, at + side)) return FallStep{below + side};
  }
  return {};
}

}  // namespace minigames::match3earlier
