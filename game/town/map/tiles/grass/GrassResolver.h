#pragma once

#include "game/town/map/tiles/model/ITileResolver.h"
#include "game/town/map/tiles/model/TileMaps.h"
#include "game/town/map/tiles/model/TilesCollectionLogic.h"

namespace town::map {

// Covers all that is still free with lawns, each as large as there is room for.
class GrassResolver final : public Object, public ITileResolver {
 public:
  struct Ctx {
    Ref<TileMaps> Maps;
    Ref<TilesCollectionLogic> TilesCollection;
  };

  explicit GrassResolver(Ctx ctx);

  void Resolve(float districtCompletion) override;

 private:
  Ctx _ctx;
  std::vector<IntVec2> _orderedGrassSizes;
};

}  // namespace town::map
