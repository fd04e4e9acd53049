/*
 * Builds the sidewalks of a district anew: it seeds the shared random numbers, rings the decors,
 * merges small tiles into larger ones and adds the result to the maps.
 */
#include "game/town/map/tiles/sidewalks/SidewalksResolver.h"

#include "engine/random/Random.h"
#include "game/town/map/tiles/sidewalks/SidewalkRing.h"

namespace town::map {

void SidewalksResolver::Resolve(float) {
  // Must come before the first draw, so that the same seed gives the same sidewalks.
  The<Random>().SetSeed(_ctx.GetSeed());
  TileMap& sidewalks = _ctx.Maps->Sidewalks;
  sidewalks.clear();

  // One draw serves all sides, while each joint gets its own.
  auto side = DrawSidewalk({1, 1});
  LaySidewalkRings(*_ctx.Maps, sidewalks,
                   {
                       .Side = [&] { return side; },
                       .Corner = [&](IntVec2 decorAt) { return TileOf(_ctx.Tileset->TryGetCorner(decorAt)); },
                       .Joint = [&] { return DrawSidewalk({1, 1}); },
                   });
  MergeTiles(sidewalks, [&](TileType, IntVec2 size) { return DrawSidewalk(size); });
  _ctx.Maps->AddTiles(sidewalks, false);
}

Ref<Tile> SidewalksResolver::TileOf(const std::optional<std::string>& key) const {
  return key ? _ctx.TilesCollection->GetTile(*key) : nullptr;
}

}  // namespace town::map
