#pragma once

#include "engine/test/TestGame.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/town/map/decorgrids/IDecorGrids.h"
#include "game/town/map/districts/units/IDistrictUnits.h"
#include "game/town/map/tiles/TilesEntity.h"

namespace town::map {

// A square of the game's own districts around the origin, with their bridges and tiles. They are complete, and cells
// are taken for decors wherever one fits between the sidewalks; the decors' models are left to whoever wants them.
class TestTown {
 public:
  struct Decor {
    std::string Key;
    IntVec2 Size{};
    int64_t Id = 0, DistrictId = 0;
    IntVec2 Cell{};
    Vec3 Middle{};
  };

  TestTown(TestGame& game, int districtsAcross);

  std::vector<Ref<population::INavSurfaceView>> GetAllNavSurfaces() const;

  Ref<content::KeyedAssetLoader> AssetLoader;
  Ref<IDecorGrids> Grids;
  Ref<IDistrictUnits> Districts;
  std::vector<Decor> Decors;
  Ref<TilesEntity> Tiles;
  Ref<Command<int64_t, float>> RefreshTiles = New<Command<int64_t, float>>();
  // After each regrowth.
  Ref<Command<>> TilesRefreshed = New<Command<>>();

 private:
  void AddDistricts(TestGame& game, int across);
  void FillWithDecors(const IDecorGrid& grid);
  void AddTiles(TestGame& game);

  std::vector<Decor> _kinds;
  size_t _nextKind = 0;
};

// Of all that the workshop has made in a folder of models, such as "characters".
std::vector<std::string> ModelKeysIn(std::string_view folder);

}  // namespace town::map
