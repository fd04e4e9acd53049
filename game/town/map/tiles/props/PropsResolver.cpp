#include "game/town/map/tiles/props/PropsResolver.h"

#include "engine/base/Log.h"
#include "engine/random/Random.h"

namespace town::map {

void PropsResolver::Resolve(float districtCompletion) {
  int32_t seed = _ctx.GetSeed();
  The<Random>().SetSeed(seed);
  Log::Info("gridId={}, props generation seed {}", _ctx.Maps->GridId(), seed);
  _ctx.DistrictPropsProvider->ClearHistory();

  float least = _ctx.Config->MinPopulation, most = _ctx.Config->MaxPopulation;
  float chance = least + std::clamp(districtCompletion, 0.0f, 1.0f) * (most - least);
  if (chance <= 0) return;
  for (auto [cell, layer] : _ctx.Maps->Layers()) {
    if (_ctx.Maps->IsValidCoord(cell, layer) && The<Random>().Float(0, 1) < chance)
      TryPlaceProp(cell, layer, districtCompletion);
  }
}

void PropsResolver::TryPlaceProp(IntVec2 anchor, int layer, float districtCompletion) {
  TileMaps& maps = *_ctx.Maps;
  auto sizes = _ctx.DistrictPropsProvider->OrderedPropsSizes();
  std::erase_if(sizes,
                [&](IntVec2 size) { return size.x < 1 || size.y < 1 || !maps.IsValidArea(anchor, size, layer); });
  auto prop = _ctx.DistrictPropsProvider->TryGetProp(sizes, districtCompletion);
  if (!prop) return;
  for (IntVec2 cell : Cells(anchor, prop->Size)) maps.PropsCoords.insert(cell);
  maps.AddTile(anchor, prop, false);
}

}  // namespace town::map
