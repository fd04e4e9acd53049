/*
 * Ties one district's map item, its place on the grid and its view in the scene together. SetCoord
 * is the one path by which the three change their spot, and the constructor uses it to put a saved
 * district back. The other methods pass settings to the model or gather what people in the town
 * need from the model and its bridges.
 */
#include "game/town/map/districts/units/DistrictUnitEntity.h"

#include "engine/draw/Renderer.h"
#include "game/town/map/districts/units/PlatformView.h"
#include "game/town/map/views/EnvironmentView.h"
#include "game/town/population/navigation/NavSurfaceView.h"
#include "game/town/population/roads/SpawnPointView.h"
#include "game/town/population/roads/SplinePathView.h"

namespace town::map {

DistrictUnitEntity::DistrictUnitEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  // The bridges exist before SetCoord puts the district on the grid, so they are there when the
  // grid announces it.
  _bridges = AddTo(this, New<DistrictBridgesLogic>({.View = Model().BridgesView, .Grid = _ctx.Grid}));
  SetSetupMode(false);
  SetCoord(Coord());
}

void DistrictUnitEntity::SetCoord(std::optional<IntVec2> spot) {
  int64_t id = _ctx.MapItem->Id;
  // The old entry has to go first, as Insert throws for a district that is already on the grid.
  // The new spot must be free of other districts; without one, the district stays off the grid and
  // its view is hidden.
  if (_ctx.Grid->HasItem(id)) _ctx.Grid->Remove(id);
  if (spot) _ctx.Grid->Insert(id, *spot);
  _ctx.MapItem->PlacedCoord = spot;

  // The scene may have ended first.
  if (!_ctx.View) return;
  _ctx.View->Owner().SetActive(spot.has_value());
  if (spot) _ctx.View->GetTransform().SetPosition(_ctx.GridConfig.CoordToWorld(*spot));
}

void DistrictUnitEntity::SetSetupMode(bool isOn) {
  for (auto& mesh : Model().GridMeshes) mesh->OwnMaterial()->SetFloat("_SetupMode", isOn ? 1 : 0);
}

void DistrictUnitEntity::RefreshPlatform(bool isWaterEnabled) {
  Model().PlatformView->UpdateForCoord(Coord(), isWaterEnabled);
}

void DistrictUnitEntity::RefreshWater(bool isWaterEnabled) {
  if (auto& waterSwitch = Model().WaterSwitch) ShowWater(*waterSwitch, isWaterEnabled);
}

// Gathered anew on each call, with the bridges shown at that moment, so a list kept from earlier
// can be out of date once bridges change.
std::vector<Ref<population::ISplinePath>> DistrictUnitEntity::GetPaths() const {
  std::vector<Ref<population::ISplinePath>> paths;
  for (auto& bridge : _bridges->Shown()) std::ranges::copy(bridge->Paths, std::back_inserter(paths));
  std::ranges::copy(Model().Paths, std::back_inserter(paths));
  return paths;
}

std::vector<population::SpawnPointConfig> DistrictUnitEntity::GetSpawnPoints() const {
  std::vector<population::SpawnPointConfig> points;
  for (auto& point : Model().SpawnPoints) points.push_back(point->Get());
  return points;
}

std::vector<Ref<population::INavSurfaceView>> DistrictUnitEntity::GetNavSurfaces() const {
  std::vector<Ref<population::INavSurfaceView>> surfaces;
  // Only bridges that are shown count, so nobody is led onto a hidden one.
  for (auto& bridge : _bridges->Shown()) std::ranges::copy(bridge->NavSurfaces, std::back_inserter(surfaces));
  std::ranges::copy(Model().NavSurfaces, std::back_inserter(surfaces));
  return surfaces;
}

}  // namespace town::map
