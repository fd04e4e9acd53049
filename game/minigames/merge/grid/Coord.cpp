/*
 * Names the fields of a coordinate and a cell for data, and writes both as short text.
 */
#include "game/minigames/merge/grid/Coord.h"

namespace minigames::merge {

void Coord::Fields(engine::Fields& f) {
  f("x", X);
  f("y", Y);
}

void Cell::Fields(engine::Fields& f) {
  f("position", Coord);
  f("itemId", ItemId);
  f("metaId", MetaId);
}

std::string ToText(const Coord& coord) { return fmt::format("({}, {})", coord.X, coord.Y); }

std::string ToText(const Cell& cell) {
  // What is missing leaves its place empty: a mere destination reads "(2, 0)#-".
  return fmt::format("{}#{}-{}", ToText(cell.Coord), cell.ItemId ? std::to_string(*cell.ItemId) : "",
                     cell.MetaId.value_or(""));
}

}  // namespace minigames::merge
