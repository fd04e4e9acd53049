/*
 * Works on a grid twice as fine as the board, where cell (x, y) is place (2x, 2y) and the odd
 * places are edges and corners. `SetCovered` notes the change and has `Redraw` compare the look of
 * each place around it with the one shown.
 */
#include "game/minigames/match3/obstacles/JoinedPieces.h"

#include "game/minigames/match3/config/Directions.h"

namespace match3 {

void JoinedPieces::SetCovered(IntVec2 coord, bool isCovered) {
  _places.At(2 * coord).IsCovered = isCovered;
  // A look depends on cells at most one place away, so these nine are all that can change.
  for (int y = -1; y <= 1; ++y) {
    for (int x = -1; x <= 1; ++x) {
      if (IntVec2 place = 2 * coord + IntVec2(x, y); _places.Contains(place)) Redraw(place);
    }
  }
}

JoinedPieces::Look JoinedPieces::LookAt(IntVec2 place) const {
  IntVec2 across = place % 2;
  if (across.x && across.y) return CornerLookAt(place);
  // For place (3, 0) these are (2, 0) and (4, 0), the cells (1, 0) and (2, 0). On a cell `across`
  // is zero, and both are the cell itself.
  if (!_places.At(place - across).IsCovered || !_places.At(place + across).IsCovered) return {};
  return across.x ? _looks.Beside : across.y ? _looks.Above : _looks.Cell;
}

JoinedPieces::Look JoinedPieces::CornerLookAt(IntVec2 place) const {
  // In the order of `Nooks`, since the index of the bare one picks the look.
  const IntVec2 around[] = {{1, 1}, {-1, 1}, {-1, -1}, {1, -1}};
  auto isBare = [&](IntVec2 offset) { return !_places.At(place + offset).IsCovered; };
  switch (std::ranges::count_if(around, isBare)) {
    case 0: return _looks.Corner;
    case 1: return _looks.Nooks[std::ranges::find_if(around, isBare) - around];
    default: return {};
  }
}

void JoinedPieces::Redraw(IntVec2 place) {
  auto look = LookAt(place);
  auto& [isCovered, shown, piece] = _places.At(place);
  if (std::exchange(shown, look) == look) return;
  if (piece) _pool->Release(piece);
  piece = look.Template ? _pool->Take(look.Template, Vec3(place, 0) / 2.0f, look.Degrees) : nullptr;
}

}  // namespace match3
