#pragma once

#include "game/town/map/tiles/model/TileMaps.h"

namespace town::map {

// What the sidewalks around decors are made of. Each is asked once for a cell, and may have nothing for it.
struct SidewalkPieces {
  std::function<Ref<Tile>()> Side;
  // Where the ring turns in the open, by the step from there to the decor.
  std::function<Ref<Tile>(IntVec2 decorAt)> Corner;
  // For any other corner, which goes on into its neighbours.
  std::function<Ref<Tile>()> Joint;
};

// Rings every decor with a row of cells, as far as they are free: first all sides, then the corners. They go into one
// of the maps of `maps`.
void LaySidewalkRings(const TileMaps& maps, TileMap& into, const SidewalkPieces& pieces);

}  // namespace town::map
