/*
 * Keeps what is laid on a grid and answers which cells are still free. The constructor fixes the
 * layer of each cell; from then on a cell is taken once it is in one of the four public
 * collections or has an item on the grid. The free functions work on a bare tile map and leave the
 * other collections alone.
 */
#include "game/town/map/tiles/model/TileMaps.h"

#include "engine/base/Snapshot.h"

namespace town::map {

TileMaps::TileMaps(int64_t gridId, Ref<Grid> grid) : _gridId(gridId), _grid(std::move(grid)) {
  for (auto& bound : _grid->Bounds()) {
    for (IntVec2 cell : BoundRectUtils::CellsOf(bound)) {
      if (!_cells.emplace(cell, bound.Layer).second)
        throw ArgumentError(fmt::format("Grid {} has the cell ({}, {}) twice", gridId, cell.x, cell.y));
    }
  }
}

std::vector<PlacedItem> TileMaps::Items() const {
  auto items = _grid->Items();
  std::ranges::sort(items, {}, [](const PlacedItem& placed) { return placed.Item.Value(); });
  return items;
}

bool TileMaps::IsValidCoord(IntVec2 cell, int layer) const {
  auto known = _cells.find(cell);
  // Looks for keys only, so an empty entry under a larger tile counts as taken too.
  return known != _cells.end() && known->second == layer && !Sidewalks.contains(cell) && !Paths.contains(cell) &&
         !_grid->HasItemAt(cell) && !Tiles.contains(cell) && !PropsCoords.contains(cell);
}

bool TileMaps::IsValidArea(IntVec2 anchor, IntVec2 size, int layer) const {
  return std::ranges::all_of(Cells(anchor, size), [&](IntVec2 cell) { return IsValidCoord(cell, layer); });
}

void TileMaps::AddTile(IntVec2 cell, Ref<Tile> tile, bool overwrite) {
  if (overwrite || !Tiles.contains(cell)) Tiles[cell] = std::move(tile);
}

void TileMaps::AddTiles(const TileMap& tiles, bool overwrite) {
  for (auto& [cell, tile] : tiles) {
    if (tile) AddTile(cell, tile, overwrite);
  }
}

void TileMaps::ClearTiles() {
  Tiles.clear();
  Sidewalks.clear();
  Paths.clear();
  PropsCoords.clear();
}

void Cover(TileMap& tiles, IntVec2 anchor, IntVec2 size, Ref<Tile> tile) {
  // The anchor is emptied along with the rest, so its tile has to be set after the loop.
  for (IntVec2 cell : Cells(anchor, size)) tiles[cell] = nullptr;
  tiles[anchor] = std::move(tile);
}

bool AllTilesAre(const TileMap& tiles, IntVec2 anchor, IntVec2 size, const std::function<bool(const Tile&)>& matches) {
  return std::ranges::all_of(Cells(anchor, size), [&](IntVec2 cell) {
    auto entry = tiles.find(cell);
    return entry != tiles.end() && entry->second && matches(*entry->second);
  });
}

void MergeTiles(TileMap& tiles, const std::function<Ref<Tile>(TileType, IntVec2 size)>& largerTile) {
  // Cover changes the map during the walk. Hence the walk goes over a snapshot but reads the tile
  // from the map itself, where one that an earlier merge has covered is null and gets skipped.
  for (auto& entry : Snapshot(tiles)) {
    IntVec2 anchor = entry.first;
    Ref<Tile> tile = tiles.at(anchor);
    if (!tile || !tile->MergeSizes) continue;
    auto isAlike = [&](const Tile& other) { return other.Type == tile->Type && other.MergeSizes; };
    auto size = std::ranges::find_if(*tile->MergeSizes,
                                     [&](IntVec2 block) { return AllTilesAre(tiles, anchor, block, isAlike); });
    if (size == tile->MergeSizes->end()) continue;
    // Without a larger tile for the chosen size the block stays as it is; later merge sizes are
    // not tried.
    if (auto larger = largerTile(tile->Type, *size)) Cover(tiles, anchor, *size, larger);
  }
}

}  // namespace town::map
