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
  CellSet keptLow = CellsToSeeOver();
  for (auto [cell, layer] : _ctx.Maps->Layers()) {
    if (_ctx.Maps->IsValidCoord(cell, layer) && The<Random>().Float(0, 1) < chance)
      TryPlaceProp(cell, layer, districtCompletion, keptLow);
  }
}

// The camera looks from the low columns and the high rows.
CellSet PropsResolver::CellsToSeeOver() const {
  constexpr int WidestSmallDecor = 2;
  int reach = _ctx.Config->ClearView;
  CellSet cells;
  for (auto& [item, coord] : _ctx.Maps->Items()) {
    if (std::max(item.Size().x, item.Size().y) > WidestSmallDecor) continue;
    for (IntVec2 cell : Cells(coord - IntVec2(reach, 0), item.Size() + reach)) cells.insert(cell);
  }
  // A street has its lamps and people beside it.
  for (auto& zone : _ctx.Maps->GetGrid().Zones()) {
    for (auto& street : zone.PaddedEdges({0, 0}, {0, 0})) {
      bool isBehind = street.Normal.y - street.Normal.x > 0;
      if (isBehind && reach > 0)
        for (IntVec2 cell : Cells(street.From, street.To - street.From + 1)) cells.insert(cell);
    }
  }
  return cells;
}

void PropsResolver::TryPlaceProp(IntVec2 anchor, int layer, float districtCompletion, const CellSet& keptLow) {
  TileMaps& maps = *_ctx.Maps;
  auto sizes = _ctx.DistrictPropsProvider->OrderedPropsSizes();
  std::erase_if(sizes,
                [&](IntVec2 size) { return size.x < 1 || size.y < 1 || !maps.IsValidArea(anchor, size, layer); });
  auto prop = _ctx.DistrictPropsProvider->TryGetProp(sizes, districtCompletion);
  if (!prop) return;
  Cells covered(anchor, prop->Size);
  bool isTall = std::ranges::count(_ctx.Config->TallGroups, prop->PropConfig->Group) > 0;
  if (isTall && std::ranges::any_of(covered, [&](IntVec2 cell) { return keptLow.contains(cell); })) return;
  for (IntVec2 cell : covered) maps.PropsCoords.insert(cell);
  maps.AddTile(anchor, prop, false);
}

}  // namespace town::map
