/*
 * Makes, finds and removes the grids of districts, which are kept by district id. Create joins the
 * active edges of the view's surfaces with the size and bounds from the district's meta, and
 * Remove disposes of the cells made there.
 */
#include "game/town/map/decorgrids/DecorGridsLogic.h"

#include "game/data/map/MapItem.h"
#include "game/town/map/decorgrids/DecorGridEntity.h"

namespace town::map {

Ref<IDecorGrid> DecorGridsLogic::GetGrid(const Ref<DecorGridSurfaceView>& surface) const {
  for (auto& [id, grid] : _grids) {
    // A grid without a view has no surfaces to compare and is passed over.
    if (grid->View() && std::ranges::count(grid->View()->Surfaces, surface) > 0) return grid;
  }
  throw ArgumentError("The surface belongs to no district with a grid");
}

std::vector<int64_t> DecorGridsLogic::GetDistrictIds() const {
  std::vector<int64_t> ids;
  for (auto& [id, grid] : _grids) ids.push_back(id);
  return ids;
}

Ref<IDecorGrid> DecorGridsLogic::Create(const data::DistrictMapItem& district, Ref<DecorGridView> view) {
  if (Contains(district.Id))
    throw ArgumentError(fmt::format("Grid for district with id {} already added", district.Id));
  std::vector<GridEdge> edges;
  for (auto& surface : view->Surfaces) std::ranges::copy(surface->GetActiveEdges(), std::back_inserter(edges));

  auto& area = AsDistrict(district.Meta)->Grid;
  auto cells = AddTo(this, New<Grid>(IntVec2(area.SizeX, area.SizeY), area.Bounds, edges));
  return _grids[district.Id] = New<DecorGridEntity>({.Id = district.Id, .Grid = cells, .GridView = view});
}

void DecorGridsLogic::Remove(int64_t districtId) {
  // Fetched first, so that an unknown id throws before anything changes, and the grid outlives its
  // entry until its cells are disposed of.
  auto grid = GetGrid(districtId);
  _grids.erase(districtId);
  grid->GetGrid()->Dispose();
}

}  // namespace town::map
