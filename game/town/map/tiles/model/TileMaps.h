#pragma once

#include "game/town/map/grid/Grid.h"
#include "game/town/map/tiles/model/Tile.h"

namespace town::map {

// Tiles by their anchor cells, in the order in which the cells were first taken. An entry without a tile is a cell that
// a larger one covers.
using TileMap = tsl::ordered_map<IntVec2, Ref<Tile>, CellHash>;

// What has been laid on the grid of a district so far. The resolvers fill it, one after the other.
class TileMaps final : public Object {
 public:
  // Throws `ArgumentError` when rectangles of the grid overlap.
  TileMaps(int64_t gridId, Ref<Grid> grid);

  // What is to be shown.
  TileMap Tiles;
  TileMap Sidewalks;
  TileMap Paths;
  CellSet PropsCoords;

  int64_t GridId() const { return _gridId; }
  const Grid& GetGrid() const { return *_grid; }
  // All cells with their layers: rectangle by rectangle, column by column.
  const tsl::ordered_map<IntVec2, int, CellHash>& Layers() const { return _cells; }
  // By their ids, as the grid's own order depends on how they came to be there, which a new start forgets.
  std::vector<PlacedItem> Items() const;

  // Whether a cell lies on the layer and has nothing on it yet.
  bool IsValidCoord(IntVec2 cell, int layer) const;
  bool IsValidArea(IntVec2 anchor, IntVec2 size, int layer) const;

  void AddTile(IntVec2 cell, Ref<Tile> tile, bool overwrite);
  // All entries that have a tile.
  void AddTiles(const TileMap& tiles, bool overwrite);
  void ClearTiles();

 private:
  int64_t _gridId;
  Ref<Grid> _grid;
  tsl::ordered_map<IntVec2, int, CellHash> _cells;
};

// Puts a tile at its anchor, and empty entries on the rest of that size.
void Cover(TileMap& tiles, IntVec2 anchor, IntVec2 size, Ref<Tile> tile);
// Whether all cells of a rectangle have a tile that answers the question with yes.
bool AllTilesAre(const TileMap& tiles, IntVec2 anchor, IntVec2 size, const std::function<bool(const Tile&)>& matches);
// Replaces blocks of one type by larger tiles: each by the first of its merge sizes that fits, if there is a tile for
// it.
void MergeTiles(TileMap& tiles, const std::function<Ref<Tile>(TileType, IntVec2 size)>& largerTile);

}  // namespace town::map
