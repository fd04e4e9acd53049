#pragma once

#include "game/town/map/tiles/basic/TileMaskLogic.h"
#include "game/town/map/tiles/model/ITileResolver.h"
#include "game/town/map/tiles/model/TileMaps.h"
#include "game/town/map/tiles/model/TilesCollectionLogic.h"

namespace town::map {

// The ground while generation is switched off: sidewalks around the decors, and grass, stones and trees by the mask.
class TileGridLogic final : public Object, public ITileResolver {
 public:
  struct Ctx {
    Ref<IDecorGrid> DecorGrid;
    Ref<TileMaps> Maps;
    Ref<TilesCollectionLogic> TilesCollection;
    Ref<TileMaskLogic> TileMask;
  };

  explicit TileGridLogic(Ctx ctx) : _ctx(std::move(ctx)) {}

  void Resolve(float districtCompletion) override;

 private:
  void LayGrass();
  // Where there is no such tile, the cells are taken and stay bare.
  void Lay(IntVec2 anchor, TileType type, IntVec2 size);

  Ctx _ctx;
};

}  // namespace town::map
