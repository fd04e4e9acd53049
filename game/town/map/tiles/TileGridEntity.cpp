/*
 * Lays the ground of one district and draws it. The constructor chooses the resolver once: a chain
 * that generates the ground, or the basic layout. Each Refresh empties the shared TileMaps, lets
 * the resolver fill them and hands the result to the display. The resolvers work on the same maps,
 * so what one lays is there for those after it.
 */
#include "game/town/map/tiles/TileGridEntity.h"

#include "engine/models/ModelBatch.h"
#include "engine/random/Random.h"
#include "game/town/map/tiles/basic/TileGridLogic.h"
#include "game/town/map/tiles/grass/GrassResolver.h"
#include "game/town/map/tiles/paths/PathsResolver.h"
#include "game/town/map/tiles/props/PropsResolver.h"
#include "game/town/map/tiles/seeds/GenerationSeedProvideLogic.h"
#include "game/town/map/tiles/sidewalks/SidewalksResolver.h"

namespace town::map {

TileGridEntity::TileGridEntity(Ctx ctx)
    : _ctx(std::move(ctx)),
      _maps(New<TileMaps>(_ctx.DecorGrid->Id(), _ctx.DecorGrid->GetGrid())),
      _gridParent(MakeGridParent()),
      _display(DisplayCtx()) {
  _tileResolver = _ctx.DistrictGenerationEnabled ? MakeGeneration() : MakeBasicLayout();
}

void TileGridEntity::Refresh(float districtCompletion) {
  // The rest of the game must not go on from a stored seed, or it would have the same luck after every start.
  int seedForOthers = The<Random>().Int(0, std::numeric_limits<int>::max());
  _maps->ClearTiles();
  // A completion outside the range is brought into it, so 1.05 counts as 1.
  _tileResolver->Resolve(std::clamp(districtCompletion, 0.0f, 1.0f));
  The<Random>().SetSeed(seedForOthers);
  _display.Draw(_maps->Tiles);
}

// Leaves _navigation alone, so its surfaces remain until the next Refresh.
void TileGridEntity::Clear() {
  _maps->ClearTiles();
  _display.Clear();
}

// Empty when no NavigationResolver was made. Otherwise it looks straight into that resolver's own
// list, which the next Refresh rebuilds, so copy what must be kept longer.
std::span<const Ref<population::INavSurfaceView>> TileGridEntity::GetNavSurfaces() const {
  if (!_navigation) return {};
  return _navigation->NavSurfaces();
}

// The district's tiles hang below one object, so that one ModelBatch can draw them and SetVisible
// can switch them together.
Ref<Transform> TileGridEntity::MakeGridParent() const {
  auto parent = New<SceneObject>(std::to_string(_ctx.DecorGrid->Id()));
  auto batch = parent->AddComponent<ModelBatch>();
  if (_ctx.Material) batch->SetMaterial(_ctx.Material);
  parent->GetTransform().SetParent(_ctx.TilesRoot.Get());
  return &parent->GetTransform();
}

TilesDisplayLogic::Ctx TileGridEntity::DisplayCtx() const {
  auto view = _ctx.DecorGrid->View();
  return {_ctx.DecorGrid, _ctx.TilesPool, _gridParent, view ? view->TileLooks : ""};
}

Ref<ITileResolver> TileGridEntity::MakeBasicLayout() const {
  return New<TileGridLogic>({_ctx.DecorGrid, _maps, _ctx.Tiles, _ctx.TileMask});
}

Ref<ITileResolver> TileGridEntity::MakeGeneration() {
  auto pathsSeed = SeedFrom(_ctx.PathsSeeds, _ctx.PathsConfig->Seed);
  auto propsSeed = SeedFrom(_ctx.PropsSeeds, _ctx.PropsConfig->Seed);
  auto chain = New<CompositeTileResolver>();
  // Sidewalks and paths get the same source of seeds, and props have their own.
  chain->AddResolver(New<SidewalksResolver>({_maps, _ctx.Tiles, _ctx.DecorGrid->View()->Tileset, pathsSeed}));
  chain->AddResolver(New<PathsResolver>({_maps, _ctx.Tiles, _ctx.PathsConfig, pathsSeed}));
  chain->AddResolver(New<PropsResolver>({_maps, _ctx.PropsConfig, _ctx.DistrictPropsProvider, propsSeed}));
  chain->AddResolver(New<GrassResolver>({_maps, _ctx.Tiles}));
  if (_ctx.TilesNavmeshEnabled) {
    // Goes last, because it walks over the tiles that the others have left in the maps. It gets a
    // display of its own, which is why its markers outlast Clear.
    _navigation = New<NavigationResolver>({_maps, _ctx.Tiles, DisplayCtx()});
    chain->AddResolver(_navigation);
  }
  return chain;
}

std::function<int32_t()> TileGridEntity::SeedFrom(Ref<TilesConfigurationSaveLogic> records, int32_t debugSeed) const {
  GenerationSeedProvideLogic provider({_ctx.DecorGrid->Id(), _ctx.DecorGrid->GetGrid(), std::move(records), debugSeed});
  // The seed is asked for when a resolver calls this, not now, so it can follow later changes of
  // the grid. The function keeps its own copy of the provider, since the local one ends here.
  return [provider] { return provider.GetSeed(); };
}

}  // namespace town::map
