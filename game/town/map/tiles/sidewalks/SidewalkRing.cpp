/*
 * Lays sidewalk tiles around decors in two passes, all sides before the first corner. A corner
 * looks at the cells outside it to tell whether its ring turns in the open or meets something
 * else, so the sides of neighbouring rings must lie there by then. Cells that are not valid on the
 * decor's own layer are left out.
 */
#include "game/town/map/tiles/sidewalks/SidewalkRing.h"

namespace town::map {

namespace {

void LaySides(const TileMaps& maps, TileMap& into, const SidewalkPieces& pieces, const PlacedItem& decor, int layer) {
  IntVec2 at = decor.Coord, size = decor.Item.Size(), row(size.x, 1), column(1, size.y);
  for (Cells side : {Cells({at.x, at.y - 1}, row), Cells({at.x, at.y + size.y}, row), Cells({at.x - 1, at.y}, column),
                     Cells({at.x + size.x, at.y}, column)}) {
    for (IntVec2 cell : side) {
      if (!maps.IsValidCoord(cell, layer)) continue;
      if (auto tile = pieces.Side()) into[cell] = tile;
    }
  }
}

void LayCorners(const TileMaps& maps, TileMap& into, const SidewalkPieces& pieces, const PlacedItem& decor, int layer) {
  IntVec2 before = decor.Coord - 1, beyond = decor.Coord + decor.Item.Size();
  for (IntVec2 decorAt : {IntVec2(1, 1), IntVec2(1, -1), IntVec2(-1, 1), IntVec2(-1, -1)}) {
    // A decor of 3 by 2 at (2, 2) has `before` at (1, 1) and `beyond` at (5, 4), so the step (1,
    // -1) gives the cell (1, 4).
    IntVec2 cell(decorAt.x > 0 ? before.x : beyond.x, decorAt.y > 0 ? before.y : beyond.y);
    if (!maps.IsValidCoord(cell, layer)) continue;
    // Looks one cell further, away from the decor on each axis: for (1, 4) these are (1, 5) and
    // (0, 4).
    bool isInTheOpen = maps.IsValidCoord({cell.x, cell.y - decorAt.y}, layer) &&
                       maps.IsValidCoord({cell.x - decorAt.x, cell.y}, layer);
    Ref<Tile> tile = isInTheOpen ? pieces.Corner(decorAt) : nullptr;
    // Also stands in when there is no corner tile for this step.
    if (!tile) tile = pieces.Joint();
    if (tile) into[cell] = tile;
  }
}

}  // namespace

void LaySidewalkRings(const TileMaps& maps, TileMap& into, const SidewalkPieces& pieces) {
  auto decors = maps.Items();
  for (auto lay : {LaySides, LayCorners}) {
    for (auto& decor : decors) {
      // A decor whose anchor has no layer gets no ring.
      if (maps.Layers().contains(decor.Coord)) lay(maps, into, pieces, decor, maps.Layers().at(decor.Coord));
    }
  }
}

}  // namespace town::map
