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
  void NoteDecorsAndStreets();
  // Those between something and the camera.
  Cells CellsBefore(IntVec2 anchor, IntVec2 size) const;
  void TryPlaceProp(IntVec2 anchor, int layer, float districtCompletion);

  Ctx _ctx;
  // Cells that are to be seen over, and those that hide what is behind them.
  CellSet _keptLow, _tall;
};

}  // namespace town::map
