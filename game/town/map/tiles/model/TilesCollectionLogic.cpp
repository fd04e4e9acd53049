/*
 * Files tiles by key and by size and type, and finds them there. The constructor builds all the
 * indexes, and the lookups only read them. Corners of sidewalks are left out of the index by size:
 * they are found by key or, for the default tileset, by their diagonal step.
 */
#include "game/town/map/tiles/model/TilesCollectionLogic.h"

#include "game/town/map/tiles/model/Draw.h"

namespace town::map {

TilesCollectionLogic::TilesCollectionLogic(std::vector<Ref<Tile>> tiles, const std::string& defaultSidewalkTilesetId)
    : _tiles(std::move(tiles)) {
  for (auto& tile : _tiles) {
    if (!_byKey.emplace(tile->Key, tile).second) throw ArgumentError(fmt::format("Two tiles are named {}", tile->Key));
    bool isDefault = tile->Tileset == defaultSidewalkTilesetId;
    if (tile->Type != TileType::SIDEWALK_CORNER) {
      _bySize[tile->Size][tile->Type].push_back(tile);
      // The first default sidewalk of a size stays; a second one is ignored, whereas a second
      // default corner throws.
      if (isDefault && tile->Type == TileType::SIDEWALK) _defaultSidewalks.emplace(tile->Size, tile);
    } else if (isDefault && tile->DecorAt && !_defaultCorners.emplace(*tile->DecorAt, tile).second) {
      throw ArgumentError(fmt::format("The default sidewalk has a corner like {} already", tile->Key));
    }
  }
}

Ref<Tile> TilesCollectionLogic::GetTile(const std::string& key) const {
  auto found = _byKey.find(key);
  return found == _byKey.end() ? nullptr : found->second;
}

Ref<Tile> TilesCollectionLogic::GetTile(TileType type, IntVec2 size) const {
  if (!_bySize.contains(size))
    throw ArgumentError(fmt::format("Tile with size ({}, {}) doesn't exists", size.x, size.y));
  // No draw and no grass here: only the default tileset counts.
  if (type == TileType::SIDEWALK) return _defaultSidewalks.at(size);
  auto tile = TryGetTile(type, size);
  if (!tile) tile = TryGetTile(FallbackType, size);
  if (!tile) throw ArgumentError("Can't get tile");
  return tile;
}

Ref<Tile> TilesCollectionLogic::TryGetTile(TileType type, IntVec2 size) const {
  auto ofSize = _bySize.find(size);
  // A hit draws from the shared generator, so an added call can change the draws that follow.
  return ofSize == _bySize.end() ? nullptr : DrawOneOf(ofSize->second, type).value_or(nullptr);
}

}  // namespace town::map
