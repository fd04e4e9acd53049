#pragma once

#include "game/town/map/tiles/model/ITileResolver.h"
#include "game/town/map/tiles/model/TileMaps.h"
#include "game/town/map/tiles/model/TilesCollectionLogic.h"
#include "game/town/map/tiles/sidewalks/SidewalkTileset.h"

namespace town::map {

// Rings the decors of a district with its own kind of sidewalk, in pieces as large as that has.
class SidewalksResolver final : public Object, public ITileResolver {
 public:
  struct Ctx {
    Ref<TileMaps> Maps;
    Ref<TilesCollectionLogic> TilesCollection;
    Ref<SidewalkTileset> Tileset;
    std::function<int32_t()> GetSeed;
  };

  explicit SidewalksResolver(Ctx ctx) : _ctx(std::move(ctx)) {}

  void Resolve(float districtCompletion) override;

 private:
  Ref<Tile> TileOf(const std::optional<std::string>& key) const;
  Ref<Tile> DrawSidewalk(IntVec2 size) const { return TileOf(_ctx.Tileset->TryGetSidewalk(size)); }

  Ctx _ctx;
};

}  // namespace town::map
