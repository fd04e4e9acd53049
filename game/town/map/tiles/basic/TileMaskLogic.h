#pragma once

#include "engine/draw/Texture.h"
#include "game/town/map/decorgrids/IDecorGrids.h"
#include "game/town/map/tiles/model/Tile.h"

namespace town::map {

struct TileMaskConfig {
  // Only its red counts. It goes on from the other side beyond its edges.
  Ref<engine::Texture> Texture;
  // At a scale of 1 it is as large as a district.
  Vec2 Scale{1, 1};
  Vec2 Offset{};
  float StoneThreshold = 0;
  float TreeThreshold = 1;

  void Fields(engine::Fields& f);
};

// A picture of noise, laid over the town: stones lie where it is dark, and trees stand where it is bright.
class TileMaskLogic final : public Object {
 public:
  explicit TileMaskLogic(TileMaskConfig config) : _config(std::move(config)), _picture(_config.Texture->Read()) {}

  // `GRASS`, `TREE` or `STONE`.
  TileType GetTileType(const IDecorGrid& grid, IntVec2 cell) const;

 private:
  TileMaskConfig _config;
  Picture _picture;
};

}  // namespace town::map
