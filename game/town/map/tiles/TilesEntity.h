#pragma once

#include "engine/streams/Observable.h"
#include "game/town/map/tiles/TileGridEntity.h"
#include "game/town/map/tiles/TilesConfig.h"

namespace town::map {

// The ground of the town: sidewalks, paths, props and lawns on all cells that have no decor.
class TilesEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<TilesConfig> Config;
    Ref<map::PathsConfig> PathsConfig;
    Ref<map::PropsConfig> PropsConfig;
    Ref<IReadOnlyDecorGrids> DecorGrids;
    // A district and its completion.
    Observable<int64_t, float> RefreshTiles;
    // Without a district it is meant for all.
    Observable<bool, std::optional<int64_t>> SetTilesVisible;
    Observable<int64_t> ClearMap;
    bool DistrictGenerationEnabled = false;
    bool TilesNavmeshEnabled = false;
    std::function<float(int64_t districtId)> GetDistrictCompletion;
    std::string Uid;
    std::function<void()> OnTilesRefreshed;
  };

  explicit TilesEntity(Ctx ctx);

  std::vector<Ref<population::INavSurfaceView>> GetAllNavSurfaces() const;

 private:
  void LoadTiles();
  void RefreshTiles(int64_t districtId, float completion);
  void SetTilesVisible(bool isVisible, std::optional<int64_t> districtId);

  Ctx _ctx;
  // All but the district's own grid.
  TileGridEntity::Ctx _gridCtx;
  tsl::ordered_map<int64_t, Ref<TileGridEntity>> _grids;
};

}  // namespace town::map
