#pragma once

#include "game/town/map/tiles/model/Tile.h"
#include "game/town/map/tiles/paths/PathNode.h"

namespace town::map {

// The pieces of paths of one look, such as gravel, and the districts that it suits.
class PathTileset final : public Object {
 public:
  std::string Id;
  // The ends of a window weigh nothing, so it must overlap those of its neighbours.
  DistrictCompletion Completion;
  // The tile data. Its own tiles are those that name it.
  Ref<TextAsset> TilesConfig;

  void Fields(engine::Fields& f);

  float GetWeight(float districtCompletion) const { return Completion.WeightAt(districtCompletion); }

  bool HasDirectionTiles() const;
  bool HasCornerTiles() const;
  bool HasIntersectionTiles() const;

  // The piece for a cell, as well as this set can show it.
  TileType Get1x1TileType(const PathNode& node) const;
  // A key.
  std::optional<std::string> TryGetRandomTile(TileType type) const;

 private:
  using Keys = std::map<TileType, std::vector<std::string>>;

  const Keys& GetKeys() const;
  bool HasAll(std::initializer_list<TileType> types) const;

  mutable std::optional<Keys> _tiles;
};

// The piece for a cell in which a path joins another.
TileType Get1x1IntersectionTileType(const PathNode& node);
// The piece that stands for two straight ones.
std::optional<TileType> TryGetMergedTileType(TileType type);

}  // namespace town::map
