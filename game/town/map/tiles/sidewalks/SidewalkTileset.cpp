/*
 * Sorts the keys of one tileset by tile size or, for corners, by the step to the decor, and draws
 * from those that fit a request. The tile data is read at the first request and the sorted keys
 * are kept, so `Id` and `TilesConfig` must be set before.
 */
#include "game/town/map/tiles/sidewalks/SidewalkTileset.h"

#include "engine/scene/Register.h"
#include "game/town/map/tiles/model/Draw.h"
#include "game/town/map/tiles/model/Tile.h"

namespace town::map {

RECORD(SidewalkTileset)

void SidewalkTileset::Fields(engine::Fields& f) {
  f("Id", Id);
  f("TilesConfig", TilesConfig);
}

std::optional<std::string> SidewalkTileset::TryGetSidewalk(IntVec2 size) const {
  return DrawOneOf(GetKeys().SidewalksBySize, size);
}

std::optional<std::string> SidewalkTileset::TryGetCorner(IntVec2 decorAt) const {
  return DrawOneOf(GetKeys().CornersByDecorPosition, decorAt);
}

const SidewalkTileset::Keys& SidewalkTileset::GetKeys() const {
  if (_keys) return *_keys;
  Keys keys;
  for (auto& tile : TilesData::Read(*TilesConfig).Tiles) {
    if (tile->Tileset != Id) continue;
    // Tiles of any other type are filed by size. A corner must have its `DecorAt`, or `value()`
    // throws.
    bool isCorner = tile->Type == TileType::SIDEWALK_CORNER;
    (isCorner ? keys.CornersByDecorPosition[tile->DecorAt.value()] : keys.SidewalksBySize[tile->Size])
        .push_back(tile->Key);
  }
  return _keys.emplace(std::move(keys));
}

}  // namespace town::map
