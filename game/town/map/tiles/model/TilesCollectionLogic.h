#pragma once

#include "game/town/map/grid/Cells.h"
#include "game/town/map/tiles/model/Tile.h"

namespace town::map {

// All tiles that the town has, to be found by key or by what they are. Among equals, chance decides.
class TilesCollectionLogic final : public Object {
 public:
  static constexpr TileType FallbackType = TileType::GRASS;

  // Throws `ArgumentError` for a key or a default corner that comes twice.
  TilesCollectionLogic(std::vector<Ref<Tile>> tiles, const std::string& defaultSidewalkTilesetId);

  const std::vector<Ref<Tile>>& Tiles() const { return _tiles; }

  // Nothing for a key that is unknown.
  Ref<Tile> GetTile(const std::string& key) const;
  // A sidewalk is the default one, and grass stands in for a missing type. Throws when there is not even that.
  Ref<Tile> GetTile(TileType type, IntVec2 size) const;
  // Nothing stands in here.
  Ref<Tile> TryGetTile(TileType type, IntVec2 size) const;
  Ref<Tile> GetDefaultSidewalkCorner(IntVec2 decorAt) const { return _defaultCorners.at(decorAt); }

 private:
  std::vector<Ref<Tile>> _tiles;
  std::unordered_map<std::string, Ref<Tile>> _byKey;
  CellMap<std::map<TileType, std::vector<Ref<Tile>>>> _bySize;
  CellMap<Ref<Tile>> _defaultSidewalks, _defaultCorners;
};

}  // namespace town::map
