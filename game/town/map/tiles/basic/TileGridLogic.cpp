/*
 * Lays a simple ground in three steps: sidewalks around the decors, then grass and mask blocks on
 * free cells, then merging into larger tiles. The order decides who gets a cell.
 */
#include "game/town/map/tiles/basic/TileGridLogic.h"

#include "engine/base/Log.h"
#include "game/town/map/tiles/sidewalks/SidewalkRing.h"

namespace town::map {

void TileGridLogic::Resolve(float) {
  auto& collection = *_ctx.TilesCollection;
  auto sidewalk = [&] { return collection.GetTile(TileType::SIDEWALK, {1, 1}); };
  auto corner = [&](IntVec2 decorAt) { return collection.GetDefaultSidewalkCorner(decorAt); };
  LaySidewalkRings(*_ctx.Maps, _ctx.Maps->Tiles, {.Side = sidewalk, .Corner = corner, .Joint = sidewalk});
  LayGrass();
  MergeTiles(_ctx.Maps->Tiles, [&](TileType type, IntVec2 size) { return collection.GetTile(type, size); });
}

void TileGridLogic::LayGrass() {
  constexpr IntVec2 block{2, 2};
  const TileMaps& maps = *_ctx.Maps;
  // Blocks go first, and only on even cells: (2, 4) can start one, (3, 4) cannot. Single grass
  // then fills the gaps.
  for (auto [cell, layer] : maps.Layers()) {
    if (cell % block == IntVec2(0) && maps.IsValidArea(cell, block, layer))
      Lay(cell, _ctx.TileMask->GetTileType(*_ctx.DecorGrid, cell), block);
  }
  for (auto [cell, layer] : maps.Layers()) {
    if (maps.IsValidCoord(cell, layer)) Lay(cell, TileType::GRASS, {1, 1});
  }
}

void TileGridLogic::Lay(IntVec2 anchor, TileType type, IntVec2 size) {
  Ref<Tile> tile;
  // After a failed lookup the tile is null, but Cover still takes the cells, so the second pass of
  // LayGrass does not fill them.
  LogFailures([&] { tile = _ctx.TilesCollection->GetTile(type, size); });
  Cover(_ctx.Maps->Tiles, anchor, size, tile);
}

}  // namespace town::map
