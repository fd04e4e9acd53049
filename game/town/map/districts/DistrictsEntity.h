#pragma once

#include "engine/math/Rect.h"
#include "engine/streams/Command.h"
#include "game/town/input/Interactions.h"
#include "game/town/map/districts/editing/DistrictEditingCompleteEvent.h"
#include "game/town/map/districts/units/IDistrictUnits.h"
#include "game/town/map/editing/MapEditUiConfig.h"
#include "game/town/map/purchasing/PurchaseFlow.h"

namespace content {
class KeyedAssetLoader;
}
namespace core {
class FilterGroup;
}
namespace town {
class ICameraControl;
}

namespace town::map {

class DistrictGridLogic;
class IDecorGrids;
class IMapItemsProvider;
class SpotsDisplayLogic;
struct DistrictsConfig;

// The districts of the town: those that the player has, and the buying of more. It serves the rest of the town with
// what they all have: roads, ground to walk on, indicators.
class DistrictsEntity final : public BaseDisposable {
 public:
  static constexpr auto DistrictRootName = "Districts";
  static constexpr auto SpotRootName = "DistrictSpots";

  struct Ctx {
    Ref<IMapItemsProvider> MapItems;
    Ref<DistrictsConfig> Config;
    Ref<content::KeyedAssetLoader> AssetLoader;
    Ref<IDecorGrids> DecorGrids;
    Ref<DistrictCounts> PlacedDistrictTypes;
    std::string UserId;

    Ref<ICameraControl> CameraControl;
    Ref<Property<Rect>> CameraBoundRect;
    Observable<ClickInteraction> SceneClick;
    Ref<FilterGroup> ClickFilters;

    Ref<Property<bool>> IsDistrictEditMode;
    Ref<ReadOnlyProperty<bool>> IsDecorEditMode;
    Ref<ReadOnlyProperty<bool>> IsWaterEnabled;

    PurchaseServices Purchasing;
    std::function<Task<Ref<data::MapItem>>(int64_t shopItemId, IntVec2 spot)> RequestPurchase;
    std::function<void(const MapEditUiConfig&)> ShowEditingUi;
    Ref<Command<>> OnPlaceSelected;
    Ref<Command<DistrictEditingCompleteEvent>> DistrictEditingComplete;
    Ref<Command<PurchaseRewardEvent>> ClaimPurchasedReward;
    Ref<Command<>> MapItemPurchased;
    Ref<Command<>> OpenHud;

    Ref<Command<int64_t>> DistrictsRefreshMap;
    Observable<> RefreshDecorGrids;
    Observable<> RefreshBridges;
    Observable<> RefreshPlatforms;
    Observable<int64_t> RefreshLightmap;
  };

  // A district of the player's that has no spot, or whose model hasn't been loaded, is logged and left out.
  explicit DistrictsEntity(Ctx ctx);

  std::vector<Ref<population::ISplinePath>> GetAllPaths() const;
  std::vector<population::SpawnPointConfig> GetAllSpawnPoints() const;
  std::vector<Ref<population::INavSurfaceView>> GetAllNavSurfaces() const;
  std::vector<Ref<Collider>> GetAllHideBubbleAreas() const;

  // These answer -1, or nothing, when there is no such district.
  int64_t GetDistrictIdByMiningIndicator(const Ref<attractions::MiningIndicatorView>& indicator) const;
  Ref<attractions::MiningIndicatorView> GetMiningIndicatorByDistrictId(int64_t id) const;
  Ref<data::DistrictMapItem> GetDistrictMapItemByDistrictId(int64_t id) const;

  void SetBridgesVisibility(bool visible);

 private:
  void CreateUnits();
  void CreatePurchasing();
  void FollowTheMap();
  void CreateInitialDistricts();

  void RefreshBridges();
  void RefreshWaterAndPlatforms();
  void RefreshDecorGrids();
  void SetVisibleEditGridMeshes(bool visible);

  Ctx _ctx;
  Ref<DistrictGridLogic> _grid;
  Ref<SpotsDisplayLogic> _spotsDisplay;
  Ref<IDistrictUnits> _districtUnits;
};

}  // namespace town::map
