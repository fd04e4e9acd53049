/*
 * Keeps a decor's place the same in four spots: the cells of its district's grid, _place, the map
 * item and the view's position. SetPlace demands an exact place, SetApproximatePlace looks for the
 * nearest free one, and both end in MoveTo, which updates the four together. UnsetPlace frees the
 * cells and hides the view, but leaves the district and cell in the item.
 */
#include "game/town/map/decors/units/DecorUnitEntity.h"

#include "game/town/map/grid/GridUtils.h"

namespace town::map {

namespace {

IntVec2 SizeInCells(const data::ImmovableMapItem& item) {
  auto& grid = data::AsDecor(item.Meta)->Grid;
  return {grid.SizeX, grid.SizeY};
}

}  // namespace

// Empty for an item that lacks a district or a cell. The index is read with the grid's size, just
// as MoveTo writes it.
std::optional<DecorPlace> PlaceOf(const data::ImmovableMapItem& item, const IReadOnlyDecorGrids& grids) {
  if (!item.DistrictId || !item.StartedCell) return {};
  IntVec2 gridSize = grids.GetGrid(*item.DistrictId)->GetGrid()->Size();
  return DecorPlace{*item.DistrictId, GridUtils::IndexToCoord(gridSize, *item.StartedCell)};
}

DecorUnitEntity::DecorUnitEntity(Ctx ctx)
    : _ctx(std::move(ctx)), _gridItem(_ctx.MapItem->Id, SizeInCells(*_ctx.MapItem)) {
  _ctx.View->FitToModel();
  if (auto place = PlaceOf(*_ctx.MapItem, *_ctx.Grids)) {
    SetPlace(*place);
  } else {
    SetVisibility(false);
  }
}

void DecorUnitEntity::SetPlace(DecorPlace place) {
  // Where it already stands, its own cells would count as taken. The check comes before any
  // change, so a throw leaves the decor where it was.
  if (!StandsAt(place) && !GridUtils::CanInsertItemAtCoord(GridOf(place.DistrictId), _gridItem, place.Coord, true)) {
    throw ArgumentError(fmt::format("Can't set decor place: id={} districtId={} coord=({}, {})", _ctx.MapItem->Id,
                                    place.DistrictId, place.Coord.x, place.Coord.y));
  }
  MoveTo(place);
}

std::optional<DecorPlace> DecorUnitEntity::SetApproximatePlace(DecorPlace desiredPlace) {
  std::optional<IntVec2> coord = desiredPlace.Coord;
  if (!StandsAt(desiredPlace)) {
    coord = GridUtils::GetNearestFreeCoordForItem(GridOf(desiredPlace.DistrictId), _gridItem, *coord, true);
  }
  // With no room in that district, nothing has changed.
  if (!coord) return {};
  MoveTo({desiredPlace.DistrictId, *coord});
  return _place;
}

void DecorUnitEntity::UnsetPlace() {
  LeaveCells();
  _place.reset();
  if (_ctx.View) SetVisibility(false);
}

void DecorUnitEntity::Refresh() {
  // After a grid has been made anew, _place is still known but the cells are empty, so this takes
  // them again. It throws if they no longer fit the decor.
  if (_place) SetPlace(*_place);
}

bool DecorUnitEntity::StandsAt(DecorPlace place) const {
  Grid& grid = GridOf(place.DistrictId);
  return grid.HasItem(_gridItem) && grid.CoordOf(_gridItem) == place.Coord;
}

void DecorUnitEntity::MoveTo(DecorPlace place) {
  auto district = _ctx.Grids->GetGrid(place.DistrictId);
  if (!StandsAt(place)) {
    // LeaveCells goes by the old _place, so it must run before that is overwritten.
    LeaveCells();
    district->GetGrid()->Insert(_gridItem, place.Coord);
  }
  _place = place;
  _ctx.MapItem->DistrictId = place.DistrictId;
  _ctx.MapItem->StartedCell = GridUtils::CoordToIndex(district->GetGrid()->Size(), place.Coord);

  Vec3 corner = district->CoordToWorld(place.Coord, true);
  _ctx.View->GetTransform().SetPosition(corner + IDecorGrid::GetCenteredItemOffset(Size()));
  SetVisibility(true);
}

// The grid may have been made anew since, or be gone.
void DecorUnitEntity::LeaveCells() {
  if (!_place || !_ctx.Grids->Contains(_place->DistrictId)) return;
  Grid& grid = GridOf(_place->DistrictId);
  if (grid.HasItem(_gridItem)) grid.Remove(_gridItem);
}

}  // namespace town::map
