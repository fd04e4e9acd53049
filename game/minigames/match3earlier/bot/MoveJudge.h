#pragma once

#include "game/minigames/match3earlier/board/Board.h"

namespace minigames::match3earlier {

// Finds all moves of a board that rests, and tells what each is worth to a decent player: one who sees what it does at
// once, but not what falls afterwards. A piece that a goal asks for is worth 1.
class MoveJudge {
 public:
  // A swap; or, with the same cell twice, a bonus that is tapped.
  struct Move {
    IntVec2 From{0, 0}, To{0, 0};
  };

  // With the goals that are still open.
  MoveJudge(const Board& board, std::set<match3::TaskType> goals);

  // All that the rules let stand.
  std::vector<Move> Moves();
  float WorthOf(Move move);

 private:
  using Area = std::function<bool(IntVec2 offset)>;

  void TraceWaysOut();
  bool Stands(IntVec2 from, IntVec2 to);
  PieceType TypeAt(IntVec2 cell) const;

  float Goal(match3::TaskType type) const;
  float OfHit(IntVec2 cell, bool byBonus, bool spreadsCarpet) const;
  float OfMatch(IntVec2 cell) const;
  // Of having one on the board.
  float OfKeeping(PieceType bonus) const;
  // With what it was swapped, if anything.
  float OfBonus(IntVec2 at, PieceType bonus, PieceType partner) const;
  float OfPair(IntVec2 at, PieceType first, PieceType second) const;
  float OfArea(IntVec2 center, const Area& area) const;
  float OfFlight(IntVec2 start) const;
  PieceType MostCommonType() const;

  const Board& _board;
  std::set<match3::TaskType> _goals;
  MatchFinder _sketch;
  // By cells: what it is worth that a block can go on through there.
  CellMap<float> _waysOut;
};

}  // namespace minigames::match3earlier
