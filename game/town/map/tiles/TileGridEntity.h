/*
 * Ties together the layout, the drawing and the walkable surfaces of a single district. Refresh
 * must run before there is anything to see, and may be repeated with a new completion. Clear takes
 * the tiles away but keeps the surfaces, and SetVisible hides both without a new layout.
 */
#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/town/map/tiles/basic/TileMaskLogic.h"
#include "game/town/map/tiles/display/NavigationResolver.h"
#include "game/town/map/tiles/paths/PathsConfig.h"
#include "game/town/map/tiles/props/DistrictPropsProvideLogic.h"
#include "game/town/map/tiles/seeds/TilesConfigurationSaveLogic.h"

namespace engine {
class Material;
}

namespace town::map {

// The ground of one district: lays it out, and shows it.
class TileGridEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<IDecorGrid> DecorGrid;
    Ref<TilesCollectionLogic> Tiles;
    // Used by the basic layout only, as DistrictPropsProvider is by generation only.
    Ref<TileMaskLogic> TileMask;
    Ref<map::TilesPool> TilesPool;
    Ref<Transform> TilesRoot;
    Ref<engine::Material> Material;
    bool DistrictGenerationEnabled = false;
    bool TilesNavmeshEnabled = false;
    Ref<map::PathsConfig> PathsConfig;
    Ref<map::PropsConfig> PropsConfig;
    Ref<DistrictPropsProvideLogic> DistrictPropsProvider;
    Ref<TilesConfigurationSaveLogic> PathsSeeds, PropsSeeds;
  };

  explicit TileGridEntity(Ctx ctx);

  void Refresh(float districtCompletion);
  void Clear();
  void SetVisible(bool isVisible) { _gridParent->Owner().SetActive(isVisible); }
  std::span<const Ref<population::INavSurfaceView>> GetNavSurfaces() const;

 private:
  Ref<Transform> MakeGridParent() const;
  TilesDisplayLogic::Ctx DisplayCtx() const;
  Ref<ITileResolver> MakeBasicLayout() const;
  Ref<ITileResolver> MakeGeneration();
  std::function<int32_t()> SeedFrom(Ref<TilesConfigurationSaveLogic> records, int32_t debugSeed) const;

  // The order of these members matters: _maps needs _ctx, _gridParent needs the grid's id from
  // _ctx, and _display is built from _gridParent.
  Ctx _ctx;
  Ref<TileMaps> _maps;
  Ref<Transform> _gridParent;
  TilesDisplayLogic _display;
  // Null unless both generation and the navmesh are enabled.
  Ref<NavigationResolver> _navigation;
  Ref<ITileResolver> _tileResolver;
};

}  // namespace town::map
