/*
 * Keeps pieces and blockers in maps of one size and answers questions about cells from them and
 * from the level's settings. Lookups outside the board yield an empty reference, so callers can
 * ask about any neighbour without checking bounds first.
 */
#include "game/minigames/match3earlier/board/Board.h"

namespace minigames::match3earlier {

// The members are built in the order of their declaration: the settings first, then the cell map
// from them, and the other maps from its size.
Board::Board(Ref<BoardSettingsStaticData> settings)
    : _settings(std::move(settings)),
      _isCell(_settings->ListPieceTypes.Size()),
      _pieces(_isCell.Size()),
      _blockers(_isCell.Size()) {
  for (int x = 0; x < Size().x; ++x) {
    for (int y = 0; y < Size().y; ++y) _isCell.At(_coords.emplace_back(x, y)) = _settings->HasCell({x, y});
  }
}

const Ref<GamePiece>& Board::GetPiece(IntVec2 coord) const {
  static const Ref<GamePiece> none;
  return _pieces.Contains(coord) ? _pieces.At(coord) : none;
}

// The cell that the piece stood in before is not emptied; `coord` must lie on the board.
void Board::Place(const Ref<GamePiece>& piece, IntVec2 coord) {
  _pieces.At(coord) = piece;
  piece->Position = coord;
}

void Board::Remove(const Ref<GamePiece>& piece) {
  // Another piece may have taken the cell by now, and that one must stay.
  if (GetPiece(piece->Position) == piece) _pieces.At(piece->Position) = nullptr;
}

const Ref<AbstractCellBlocker>& Board::GetBlocker(IntVec2 coord) const {
  static const Ref<AbstractCellBlocker> none;
  return _blockers.Contains(coord) ? _blockers.At(coord) : none;
}

LockCellType Board::BlockerAt(IntVec2 coord) const {
  auto& blocker = GetBlocker(coord);
  return blocker ? blocker->LockCellType : LockCellType::None_0;
}

const Teleport* Board::FindTeleport(IntVec2 coord) const {
  for (auto& portal : _settings->Teleports) {
    // A portal with a taken exit is passed over, so a later one with the same way in can still
    // serve.
    if (portal.InPoint == coord && CouldTakePosition(portal.OutPoint)) return &portal;
  }
  return nullptr;
}

bool Board::CanTeleportFromPoint(IntVec2 coord) const {
  return std::ranges::count(_settings->Teleports, coord, &Teleport::InPoint) > 0;
}

bool Board::IsStatic() const {
  return std::ranges::all_of(_coords,
                             [this](IntVec2 coord) { return !GetPiece(coord) || GetPiece(coord)->IsAtRest(); });
}

bool Board::HasActiveBonus() const {
  return std::ranges::any_of(_coords, [this](IntVec2 coord) { return GetPiece(coord) && GetPiece(coord)->IsActive(); });
}

// Skipped cells keep the finder's default entry. A piece about to go is entered with its type, but
// as one that can't match.
MatchFinder Board::Sketch() const {
  MatchFinder finder(Size());
  for (IntVec2 coord : _coords) {
    auto& piece = GetPiece(coord);
    if (!piece || piece->IsProtectedPiece() || HidesPiece(BlockerAt(coord))) continue;
    finder.Pieces.At(coord) = {piece->Type, CanMatch(piece->Type) && !piece->IsMarkedDestroy()};
  }
  return finder;
}

}  // namespace minigames::match3earlier
