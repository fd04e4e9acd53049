#pragma once

#include "game/town/map/tiles/model/ITileResolver.h"
#include "game/town/map/tiles/model/TileMaps.h"
#include "game/town/map/tiles/props/DistrictPropsProvideLogic.h"

namespace town::map {

// Scatters trees, flowers and benches over the free cells: the more complete the district is, the more of them.
class PropsResolver final : public Object, public ITileResolver {
 public:
  struct Ctx {
    Ref<TileMaps> Maps;
    Ref<PropsConfig> Config;
    Ref<DistrictPropsProvideLogic> DistrictPropsProvider;
    std::function<int32_t()> GetSeed;
  };

  explicit PropsResolver(Ctx ctx) : _ctx(std::move(ctx)) {}

  void Resolve(float districtCompletion) override;

 private:
  // Those between the camera and what is too low to be seen behind a tree.
  CellSet CellsToSeeOver() const;
  Cells CellsBefore(IntVec2 anchor, IntVec2 size) const;
  void TryPlaceProp(IntVec2 anchor, int layer, float districtCompletion);

  Ctx _ctx;
  CellSet _keptLow, _tall;
};

}  // namespace town::map
