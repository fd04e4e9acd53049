/*
 * Walks the cells of the grid and lays on each free one the largest lawn that fits, by sizes
 * sorted once at construction.
 */
#include "game/town/map/tiles/grass/GrassResolver.h"

namespace town::map {

GrassResolver::GrassResolver(Ctx ctx) : _ctx(std::move(ctx)) {
  auto lawns = _ctx.TilesCollection->Tiles();
  std::erase_if(lawns, [](auto& tile) { return tile->Type != TileType::LAWN; });
  _orderedGrassSizes = OrderedSizesOf(lawns);
}

void GrassResolver::Resolve(float) {
  TileMaps& maps = *_ctx.Maps;
  for (auto [cell, layer] : maps.Layers()) {
    // Cover writes into the map that this asks, so cells under an earlier lawn are skipped.
    if (!maps.IsValidCoord(cell, layer)) continue;
    auto size =
        std::ranges::find_if(_orderedGrassSizes, [&](IntVec2 lawn) { return maps.IsValidArea(cell, lawn, layer); });
    if (size != _orderedGrassSizes.end())
      Cover(maps.Tiles, cell, *size, _ctx.TilesCollection->GetTile(TileType::LAWN, *size));
  }
}

}  // namespace town::map
