/*
 * Keeps one TileGridEntity for each district and passes the town's commands on to them. The
 * constructor checks the path tile sets, gathers in _gridCtx what the districts share, subscribes
 * to the commands and then lays the ground of the districts already known. A later district gets
 * its grid at its first refresh. Until then, commands to clear or to show it do nothing.
 */
#include "game/town/map/tiles/TilesEntity.h"

#include "engine/assets/Assets.h"
#include "game/content/TransformContent.h"
#include "game/core/invoke/TryInvoke.h"

namespace town::map {

TilesEntity::TilesEntity(Ctx ctx)
    : _ctx(std::move(ctx)),
      _gridCtx{.Material = _ctx.Config->Material,
               .DistrictGenerationEnabled = _ctx.DistrictGenerationEnabled,
               .TilesNavmeshEnabled = _ctx.TilesNavmeshEnabled,
               .PathsConfig = _ctx.PathsConfig,
               .PropsConfig = _ctx.PropsConfig} {
  std::set<std::string> tilesetIds;
  for (auto& tileset : _ctx.PathsConfig->TileSets) {
    // The insertion reports false if the id is already there. This is checked before anything is
    // loaded.
    if (!tilesetIds.insert(tileset->Id).second) {
      throw ArgumentError(fmt::format("Two path tile sets are named {}", tileset->Id));
    }
  }
  // Must come before the props provider, which is given the list of tiles that this fills.
  LoadTiles();
  if (_ctx.DistrictGenerationEnabled) {
    _gridCtx.DistrictPropsProvider =
        AddTo(this, New<DistrictPropsProvideLogic>({_ctx.PropsConfig, _gridCtx.Tiles->Tiles()}));
  } else {
    _gridCtx.TileMask = New<TileMaskLogic>(_ctx.Config->TilesMaskConfig);
  }
  _gridCtx.PathsSeeds =
      AddTo(this, New<TilesConfigurationSaveLogic>({_ctx.Uid, "PathsConfiguration", "paths_config.bin"}));
  _gridCtx.PropsSeeds =
      AddTo(this, New<TilesConfigurationSaveLogic>({_ctx.Uid, "PropsConfiguration", "props_config.bin"}));

  AddTo(this, _ctx.RefreshTiles.Subscribe([this](int64_t id, float completion) { RefreshTiles(id, completion); }));
  AddTo(this, _ctx.SetTilesVisible.Subscribe(
                  [this](bool isVisible, std::optional<int64_t> id) { SetTilesVisible(isVisible, id); }));
  AddTo(this, _ctx.ClearMap.Subscribe([this](int64_t id) {
    // The check is needed, as [] would add an empty entry for an unknown district.
    if (_grids.contains(id)) _grids[id]->Clear();
  }));

  // Needs all that is set up above. OnTilesRefreshed is called from here too, once for each
  // district, while the caller does not have the entity yet.
  for (int64_t id : _ctx.DecorGrids->GetDistrictIds()) RefreshTiles(id, _ctx.GetDistrictCompletion(id));
}

std::vector<Ref<population::INavSurfaceView>> TilesEntity::GetAllNavSurfaces() const {
  std::vector<Ref<population::INavSurfaceView>> surfaces;
  for (auto& [id, grid] : _grids) std::ranges::copy(grid->GetNavSurfaces(), std::back_inserter(surfaces));
  return surfaces;
}

void TilesEntity::LoadTiles() {
  std::vector<Ref<Tile>> tiles;
  TilesPool::Templates templates;
  for (auto& tile : TilesData::Read(*_ctx.Config->TileData).Tiles) {
    auto original = The<Assets>().Find<SceneObject>(_ctx.Config->TemplatesFolder + tile->Key);
    if (!original) continue;
    tiles.push_back(tile);
    // The usual template is stored under the bare key and a look under its folder and key: "lawn"
    // beside "beach/lawn". A look may lack some tiles, which then simply have no entry.
    templates[tile->Key] = original;
    for (auto& folder : _ctx.Config->Looks) {
      if (auto look = The<Assets>().Find<SceneObject>(folder + tile->Key)) templates[folder + tile->Key] = look;
    }
  }
  _gridCtx.Tiles = New<TilesCollectionLogic>(std::move(tiles), _ctx.Config->DefaultSidewalkTilesetId);
  _gridCtx.TilesRoot = AddTo(this, New<content::TransformContent>("Tiles"))->Get();
  _gridCtx.TilesPool = AddTo(this, New<TilesPool>(std::move(templates), _gridCtx.TilesRoot.Get(), false));
}

void TilesEntity::RefreshTiles(int64_t districtId, float completion) {
  if (!_grids.contains(districtId)) {
    // A copy, so that the district's own grid never gets into the context that the others start
    // from.
    auto gridCtx = _gridCtx;
    gridCtx.DecorGrid = _ctx.DecorGrids->GetGrid(districtId);
    _grids.emplace(districtId, AddTo(this, New<TileGridEntity>(std::move(gridCtx))));
  }
  _grids[districtId]->Refresh(completion);
  TryInvoke(_ctx.OnTilesRefreshed);
}

// Reaches only the grids that exist now. Nothing is remembered for a district whose grid is made
// later.
void TilesEntity::SetTilesVisible(bool isVisible, std::optional<int64_t> districtId) {
  for (auto& [id, grid] : _grids) {
    if (!districtId || id == *districtId) grid->SetVisible(isVisible);
  }
}

}  // namespace town::map
