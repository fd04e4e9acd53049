/*
 * Turns a cell's place in the world into a pixel of the mask, and its red into a type of tile.
 */
#include "game/town/map/tiles/basic/TileMaskLogic.h"

namespace town::map {

void TileMaskConfig::Fields(engine::Fields& f) {
  f("Texture", Texture);
  f("Scale", Scale);
  f("Offset", Offset);
  f("StoneThreshold", StoneThreshold);
  f("TreeThreshold", TreeThreshold);
}

TileType TileMaskLogic::GetTileType(const IDecorGrid& grid, IntVec2 cell) const {
  Vec3 world = grid.CoordToWorld(cell, true);
  Vec2 place =
      (_config.Offset + _config.Scale * Vec2(world.x, world.z) / Vec2(grid.GetGrid()->Size())) * Vec2(_picture.Size);
  // The remainder of a negative number is negative, hence the second one: with 3 pixels, -1
  // becomes -1 + 3 = 2.
  IntVec2 pixel = (IntVec2(ToInt(place.x), ToInt(place.y)) % _picture.Size + _picture.Size) % _picture.Size;
  float sample = _picture.At(pixel.x, pixel.y).x / 255.0f;
  // A sample equal to either threshold is grass.
  if (sample < _config.StoneThreshold) return TileType::STONE;
  return sample > _config.TreeThreshold ? TileType::TREE : TileType::GRASS;
}

}  // namespace town::map
