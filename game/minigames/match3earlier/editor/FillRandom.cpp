/*
 * Gives each free cell a random piece that the level uses, then draws again where matches arise,
 * and answers in words whether any are left. The finder looks at its own `Pieces`, so each draw is
 * written both there and to the level.
 */
#include "game/minigames/match3earlier/editor/FillRandom.h"

#include "engine/random/Random.h"
#include "game/minigames/match3earlier/matching/MatchFinder.h"

namespace minigames::match3earlier {

std::string_view FillRandom(BoardSettingsStaticData& level, const std::vector<IntVec2>& locked) {
  constexpr int MostFills = 10, MostDraws = 50;
  auto& pieces = level.ListPieceTypes;
  auto& used = level.ListUsePieces;
  if (used.empty()) return "The level uses no pieces";

  std::vector<IntVec2> cells;
  for (IntVec2 cell : pieces.GetCoords()) {
    bool isFree = pieces.At(cell) == PieceType::None || IsOrdinary(pieces.At(cell));
    if (isFree && level.HasCell(cell) && std::ranges::count(locked, cell) == 0) cells.push_back(cell);
  }
  MatchFinder finder(level);
  auto hasMatch = [&](IntVec2 cell) { return !finder.FindMatchesAt(cell).empty(); };
  auto draw = [&](IntVec2 cell) {
    // Picks among the listed types by index, so their chances play no part.
    pieces.At(cell) = used[The<Random>().Int(0, int(used.size()))].Type;
    finder.Pieces.At(cell) = {pieces.At(cell), true};
  };

  std::ranges::for_each(cells, draw);
  // The limits make this end even where no filling can avoid matches, as with a single piece in
  // use.
  for (int fills = 0; fills < MostFills && std::ranges::any_of(cells, hasMatch); ++fills) {
    for (IntVec2 cell : cells) {
      draw(cell);
      for (int draws = 0; draws < MostDraws && hasMatch(cell); ++draws) draw(cell);
    }
  }
  // Also among those that were spared.
  return std::ranges::any_of(pieces.GetCoords(), hasMatch) ? "There are matches" : "No matches found";
}

}  // namespace minigames::match3earlier
