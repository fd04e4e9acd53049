/*
 * Scatters props over the free cells of a district in one pass. Resolve seeds the random source,
 * notes which cells must stay low and which are already tall, and then lets chance decide for each
 * free cell. TryPlaceProp asks the provider for a prop that fits and gives up the cell if that one
 * would block the view. Each prop placed adds to the notes, so later cells depend on earlier ones.
 */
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
  // From 0.1 to 0.6, a district that is half complete has a chance of 0.1 + 0.5 * 0.5 = 0.35.
  float chance = least + std::clamp(districtCompletion, 0.0f, 1.0f) * (most - least);
  if (chance <= 0) return;
  NoteDecorsAndStreets();
  for (auto [cell, layer] : _ctx.Maps->Layers()) {
    if (_ctx.Maps->IsValidCoord(cell, layer) && The<Random>().Float(0, 1) < chance)
      TryPlaceProp(cell, layer, districtCompletion);
  }
}

// The camera looks from the low columns and the high rows.
Cells PropsResolver::CellsBefore(IntVec2 anchor, IntVec2 size) const {
  int reach = _ctx.Config->ClearView;
  // For one cell at (3, 0) and a reach of 2 these are columns 1 to 3 and rows 0 to 2, its own cell
  // included.
  return {anchor - IntVec2(reach, 0), size + reach};
}

void PropsResolver::NoteDecorsAndStreets() {
  constexpr int WidestSmallDecor = 2;
  // Both sets are built anew, as they still hold the cells of the last run.
  _keptLow.clear();
  _tall.clear();
  for (auto& decor : _ctx.Maps->Items()) {
    for (IntVec2 cell : decor.Cells()) _tall.insert(cell);
    IntVec2 size = decor.Item.Size();
    if (std::max(size.x, size.y) > WidestSmallDecor) continue;
    for (IntVec2 cell : CellsBefore(decor.Coord, size)) _keptLow.insert(cell);
  }
  // A street has its lamps and people beside it.
  for (auto& zone : _ctx.Maps->GetGrid().Zones()) {
    for (auto& street : zone.PaddedEdges({0, 0}, {0, 0})) {
      // Normals point into the zone. (0, 1) on the lower edge and (-1, 0) on the right one give 1;
      // the other two sides give -1.
      bool isBehind = street.Normal.y - street.Normal.x > 0;
      if (!isBehind) continue;
      for (IntVec2 cell : Cells(street.From, street.To - street.From + 1)) _keptLow.insert(cell);
    }
  }
}

void PropsResolver::TryPlaceProp(IntVec2 anchor, int layer, float districtCompletion) {
  TileMaps& maps = *_ctx.Maps;
  auto sizes = _ctx.DistrictPropsProvider->OrderedPropsSizes();
  // The provider's list is copied above, since only the sizes that fit at this anchor may stay.
  std::erase_if(sizes,
                [&](IntVec2 size) { return size.x < 1 || size.y < 1 || !maps.IsValidArea(anchor, size, layer); });
  auto prop = _ctx.DistrictPropsProvider->TryGetProp(sizes, districtCompletion);
  if (!prop) return;
  Cells covered(anchor, prop->Size);
  auto isOf = [&](const std::vector<std::string>& groups) {
    return std::ranges::count(groups, prop->PropConfig->Group) > 0;
  };
  auto overlap = [](const Cells& cells, const CellSet& others) {
    return std::ranges::any_of(cells, [&](IntVec2 cell) { return others.contains(cell); });
  };
  bool isSlim = isOf(_ctx.Config->SlimGroups), isTall = isSlim || isOf(_ctx.Config->TallGroups);
  if (isTall && overlap(covered, _keptLow)) return;
  if (isSlim) {
    Cells before = CellsBefore(anchor, prop->Size);
    // This has to be asked before the prop's own cells are noted as tall, for they are among those
    // before it and it would block itself.
    if (overlap(before, _tall)) return;
    for (IntVec2 cell : before) _keptLow.insert(cell);
  }
  if (isTall)
    for (IntVec2 cell : covered) _tall.insert(cell);
  for (IntVec2 cell : covered) maps.PropsCoords.insert(cell);
  maps.AddTile(anchor, prop, false);
}

}  // namespace town::map
