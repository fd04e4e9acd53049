/*
 * Tells when a board is quiet enough to be judged, and lists what is wrong with it as text.
 * FaultsAtRest goes over the cells and hands each piece to InspectPiece, along with a callback
 * that puts the cell's coordinates in front of the fault. Its answers mean something only while
 * IsBoardCalm holds, as pieces under way are rightly out of place.
 */
#include "game/minigames/match3earlier/bot/BoardInspection.h"

namespace minigames::match3earlier {

namespace {

using Check = std::function<void(bool isWrong, std::string_view what)>;

void InspectPiece(const Board& board, const GamePiece& piece, IntVec2 cell, const Check& check) {
  auto& place = piece.GetTransform();
  // The callback takes the condition that is wrong, not the one that is wanted.
  check(piece.Position != cell, "the piece is in two cells");
  check(glm::distance(place.Position(), Vec3(cell, 0)) > 0.01f, "the piece is elsewhere");
  // A piece under Infected_3 may be invisible, but the other checks still hold for it.
  bool isSwallowed = board.BlockerAt(cell) == LockCellType::Infected_3;
  bool isSeen = place.LocalScale().x > 0.99f && piece.Body->Owner().IsActive() && piece.Picture->Color.A > 0.99f;
  check(!isSeen && !isSwallowed, "the piece can't be seen");
  check(!board.IsLocked(cell) && FindFallStep(board, piece), "the piece could fall");
}

}  // namespace

bool IsBoardCalm(const LevelParts& level) {
  auto& board = *level.Board;
  return board.IsStatic() && !level.Falling->IsPaused && level.Channels->AirplanesInFlight->Value() == 0 &&
         !board.HasActiveBonus();
}

std::vector<std::string> FaultsAtRest(const LevelParts& level) {
  auto& board = *level.Board;
  std::vector<std::string> faults;
  auto sketch = board.Sketch();
  auto isFree = [&](IntVec2 cell) { return !board.IsLocked(cell); };
  for (IntVec2 cell : board.Coords()) {
    Check check = [&](bool isWrong, std::string_view what) {
      if (isWrong) faults.push_back(fmt::format("({}, {}): {}", cell.x, cell.y, what));
    };
    // What is tied down altogether stays.
    check(std::ranges::any_of(sketch.FindMatchesAt(cell), isFree), "a match is left");
    if (auto& piece = board.GetPiece(cell)) InspectPiece(board, *piece, cell, check);
  }
  // A level with an empty ListUsePieces may leave its entrances empty.
  bool isRefilled = !board.Settings().ListUsePieces.empty();
  for (IntVec2 cell : board.Settings().Entrances()) {
    if (isRefilled && !board.GetPiece(cell) && !board.IsLocked(cell)) faults.push_back("an entrance is empty");
  }
  return faults;
}

}  // namespace minigames::match3earlier
