/*
 * Grows runs of equal pieces outward from a cell, joins them with crossing lines and squares into
 * one group, and reads a bonus from the shape of that group. The lines and the squares all rest on
 * `FindMatches`, which differs just in its axis and shortest length. All of them read `Pieces`,
 * which a trial move changes for a moment and then restores.
 */
#include "game/minigames/match3earlier/matching/MatchFinder.h"

namespace minigames::match3earlier {

namespace {

using Cells = MatchFinder::Cells;

bool Has(const Cells& cells, IntVec2 cell) { return std::ranges::count(cells, cell) > 0; }

void Append(Cells& cells, const Cells& more) { cells.insert(cells.end(), more.begin(), more.end()); }

}  // namespace

// Cells that the level lacks keep the default piece, of type `None`, with which no match can
// begin.
MatchFinder::MatchFinder(const BoardSettingsStaticData& level) : MatchFinder(level.ListPieceTypes.Size()) {
  for (IntVec2 cell : Pieces.GetCoords()) {
    if (!level.HasCell(cell)) continue;
    auto type = level.ListPieceTypes.At(cell);
    Pieces.At(cell) = {type, CanMatch(type)};
  }
}

// `CanBegin` is asked of the first cell alone; the others need just the same type. That is how a
// piece about to go can still complete the match of another.
Cells MatchFinder::FindMatches(IntVec2 cell, IntVec2 axis, size_t minLength) const {
  if (!Pieces.Contains(cell) || !Pieces.At(cell).CanBegin) return {};
  Cells run{cell};
  for (IntVec2 step : {-axis, axis}) {
    for (IntVec2 at = cell + step; Pieces.Contains(at) && Pieces.At(at).Type == Pieces.At(cell).Type; at += step) {
      run.push_back(at);
    }
  }
  return run.size() < minLength ? Cells() : run;
}

Cells MatchFinder::FindHorizontalMatches(IntVec2 cell, size_t minLength) const {
  return FindMatches(cell, Directions::Right, minLength);
}

Cells MatchFinder::FindVerticalMatches(IntVec2 cell, size_t minLength) const {
  return FindMatches(cell, Directions::Up, minLength);
}

// The cell above or below may lie outside the board; its run is then empty and that side is passed
// over.
Cells MatchFinder::GetMatrix2x2(IntVec2 cell) const {
  Cells square, row = FindHorizontalMatches(cell, 2);
  if (row.empty()) return square;
  for (IntVec2 side : {Directions::Up, Directions::Down}) {
    auto other = FindHorizontalMatches(cell + side, 2);
    bool isAlike = !other.empty() && Pieces.At(other.front()).Type == Pieces.At(cell).Type;
    // Two equal rows make a square when they share two columns. Columns 0-1 over columns 1-2 share
    // one, which isn't enough.
    if (!isAlike || std::ranges::count_if(row, [&](IntVec2 one) { return Has(other, one + side); }) < 2) continue;
    Append(square, other);
    Append(square, row);
  }
  return square;
}

// From the end of an arm, just one of the two lines is found at first. With a row at y = 0 and a
// column at x = 0, a start at (2, 0) finds the row, and its cell (0, 0) then brings the column:
// five cells in all.
Cells MatchFinder::FindMatchesAt(IntVec2 cell) const {
  Cells row = FindHorizontalMatches(cell), column = FindVerticalMatches(cell);
  // A line through the cell brings those that cross it elsewhere.
  if (row.empty()) {
    for (IntVec2 at : column) Append(row, FindHorizontalMatches(at));
  } else if (column.empty()) {
    for (IntVec2 at : row) Append(column, FindVerticalMatches(at));
  }
  Cells group;
  for (auto& part : {row, column, GetMatrix2x2(cell)}) {
    for (IntVec2 at : part) {
      // A cell where lines cross comes with each of them, and `BonusOf` would count it twice.
      if (!Has(group, at)) group.push_back(at);
    }
  }
  return group;
}

// After the exchange, the piece that was in `cell` stands in `neighbour`, so that is where to
// look. The second exchange undoes the first, whatever was found.
bool MatchFinder::IsFindMatch(IntVec2 cell, IntVec2 neighbour) {
  Swap(cell, neighbour);
  bool isMatch = !FindHorizontalMatches(neighbour).empty() || !FindVerticalMatches(neighbour).empty() ||
                 !GetMatrix2x2(neighbour).empty();
  Swap(cell, neighbour);
  return isMatch;
}

// The largest shape is tried first, as a group can fit several. `group` must hold each cell once.
// A cross of five has three in its fullest row and column, which makes a bomb; four in a row leave
// a rocket just for a cell of that row.
PieceType BonusOf(const Cells& group, IntVec2 cell) {
  if (group.size() < 4) return PieceType::None;
  auto inColumn = [&](IntVec2 at) { return int(std::ranges::count(group, at.x, &IntVec2::x)); };
  auto inRow = [&](IntVec2 at) { return int(std::ranges::count(group, at.y, &IntVec2::y)); };
  int column = 0, row = 0;
  for (IntVec2 at : group) {
    column = std::max(column, inColumn(at));
    row = std::max(row, inRow(at));
  }
  if (std::max(column, row) >= 5) return PieceType::RainbowBall_10;
  if (std::min(column, row) >= 3 && group.size() >= 5) return PieceType::Bomb_9;
  if (inRow(cell) >= 4) return PieceType::ColumnRocket_8;
  if (inColumn(cell) >= 4) return PieceType::RowRocket_7;
  bool isBroad = inColumn(group.front()) > 1 && inRow(group.front()) > 1;
  return isBroad ? PieceType::Airplane_11 : PieceType::None;
}

}  // namespace minigames::match3earlier
