#pragma once

#include "game/town/map/tiles/model/ITileResolver.h"
#include "game/town/map/tiles/model/TileMaps.h"
#include "game/town/map/tiles/model/TilesCollectionLogic.h"
#include "game/town/map/tiles/paths/Path.h"
#include "game/town/map/tiles/paths/PathsConfig.h"

namespace town::map {

// Has the paths of each zone planned, and lays their pieces wherever no decor or sidewalk is in the way.
class PathsResolver final : public Object, public ITileResolver {
 public:
  struct Ctx {
    Ref<TileMaps> Maps;
    Ref<TilesCollectionLogic> TilesCollection;
    Ref<PathsConfig> Config;
    std::function<int32_t()> GetSeed;
  };

  explicit PathsResolver(Ctx ctx) : _ctx(std::move(ctx)) {}

  void Resolve(float districtCompletion) override;

 private:
  void ResolveZone(const GridZone& zone, float districtCompletion);
  void Lay(const Path& path, const GridZone& zone, const PathTileset& tileset);
  void TryMergeAt(IntVec2 anchor);

  Ctx _ctx;
};

}  // namespace town::map
