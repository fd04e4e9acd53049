#pragma once

#include "game/minigames/match3earlier/levels/BoardSettingsStaticData.h"

namespace minigames::match3earlier {

// Finds what matches. It works on a sketch of a board, in which pieces can be exchanged to see what would come of it:
// `Board::Sketch` makes one of what stands on the board now, the editor one of its level.
class MatchFinder {
 public:
  using Cells = std::vector<IntVec2>;

  struct Piece {
    // `None` also for what nothing can match with.
    PieceType Type = PieceType::None;
    // Bonuses and blocks begin no match, nor does a piece that is about to go. Others may still match with that.
    bool CanBegin = false;
  };

  explicit MatchFinder(IntVec2 size) : Pieces(size) {}
  // What a level begins with.
  explicit MatchFinder(const BoardSettingsStaticData& level);

  // All that goes together with the piece in this cell: its line of three or more with those that cross it, and squares
  // of two by two. Each cell once; none without a match.
  Cells FindMatchesAt(IntVec2 cell) const;

  // The run of equal pieces through a cell: itself, then those on the left or below, then those on the other side, from
  // near to far. Nothing when it is shorter than asked for.
  Cells FindHorizontalMatches(IntVec2 cell, size_t minLength = 3) const;
  Cells FindVerticalMatches(IntVec2 cell, size_t minLength = 3) const;
  // The rows with which the cell is part of a square, as long as they are. Its own may be there twice.
  Cells GetMatrix2x2(IntVec2 cell) const;

  void Swap(IntVec2 a, IntVec2 b) { std::swap(Pieces.At(a), Pieces.At(b)); }
  // Whether the piece would match where it went if it changed places with a neighbour.
  bool IsFindMatch(IntVec2 cell, IntVec2 neighbour);

  CellMap<Piece> Pieces;

 private:
  Cells FindMatches(IntVec2 cell, IntVec2 axis, size_t minLength) const;
};

// The bonus that a group leaves in one of its cells, if any.
PieceType BonusOf(const MatchFinder::Cells& group, IntVec2 cell);

}  // namespace minigames::match3earlier
