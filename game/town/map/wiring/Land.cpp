/*
 * Builds the ground that the rest of the map stands on: completions, decor grids, districts and
 * tiles, and also daytime and water. Four steps store what they make in map.Land, and later steps
 * read it from there. AddDistricts needs the grids and map.Editing.Purchasing, AddTiles needs the
 * grids and the completions, and CollectHideBubbleAreas needs the districts. Daytime and water
 * depend on no other step.
 */
#include "engine/assets/Assets.h"
#include "engine/collide/Collider.h"
#include "engine/frame/Clock.h"
#include "game/config/features/FeatureNames.h"
#include "game/config/features/IFeatures.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/network/endpoints/ShopRequests.h"
#include "game/town/daytime/DaytimeEntity.h"
#include "game/town/map/decorgrids/DecorGridsLogic.h"
#include "game/town/map/districts/DistrictsConfig.h"
#include "game/town/map/tiles/TilesEntity.h"
#include "game/town/map/tiles/paths/PathsConfig.h"
#include "game/town/map/tiles/props/PropsConfig.h"
#include "game/town/map/wiring/Map.h"

namespace town::map::steps {

void AddCompletions(Map& map) {
  // It is stored because AddDecors, AddTiles and FanOutRefreshes bind to it or ask it for a
  // district's completion. RefreshIndicators is among the commands executed after a district has
  // changed.
  map.Land.Completions = map.Add<DistrictCompletionsLogic>({
      .NetworkClient = map.NetworkClient,
      .Initial = map.DistrictCompletions,
      .RefreshIndicators = map.Refresh.Indicators,
  });
}

void AddDecorGrids(Map& map) { map.Land.DecorGrids = map.Keep(New<DecorGridsLogic>()); }

void AddDistricts(Map& map) {
  using network::ShopItemPurchaseRequest;
  // std::bind_front keeps its own copy of the request, so RequestPurchase still works when the
  // temporary is gone. When DistrictsRefreshMap is executed, FanOutRefreshes answers by executing
  // the refreshes of grids, bridges, platforms and lightmap, which are handed in here as well.
  map.Land.Districts = map.Add<DistrictsEntity>({
      .MapItems = map.MapItems,
      .Config = The<Assets>().Load<DistrictsConfig>("config/town/DistrictsConfig"),
      .AssetLoader = map.AssetLoader,
      .DecorGrids = map.Land.DecorGrids,
      .PlacedDistrictTypes = map.PlacedDistrictTypes,
      .UserId = map.Profile.User.Uid,
      .CameraControl = map.CameraControl,
      .CameraBoundRect = map.CameraBoundRect,
      .SceneClick = map.Gestures.SceneClick,
      .ClickFilters = map.Gestures.ClickFilters,
      .IsDistrictEditMode = map.IsDistrictEditMode,
      .IsDecorEditMode = map.IsDecorEditMode,
      .IsWaterEnabled = map.IsWaterEnabled,
      .Purchasing = map.Editing.Purchasing,
      .RequestPurchase =
          std::bind_front(&ShopItemPurchaseRequest::DistrictPostAsync, ShopItemPurchaseRequest(map.NetworkClient)),
      .ShowEditingUi = Executes(map.Editing.ShowEditingUi),
      .OnPlaceSelected = map.Editing.OnDistrictPlaceSelected,
      .DistrictEditingComplete = map.DistrictEditingComplete,
      .ClaimPurchasedReward = map.Editing.ClaimPurchaseReward,
      .MapItemPurchased = map.MapItemPurchased,
      .OpenHud = map.OpenHud,
      .DistrictsRefreshMap = map.Refresh.DistrictsRefreshMap,
      .RefreshDecorGrids = map.Refresh.DecorGrids,
      .RefreshBridges = map.Refresh.Bridges,
      .RefreshPlatforms = map.Refresh.Platforms,
      .RefreshLightmap = map.Refresh.Lightmap,
  });
}

void CollectHideBubbleAreas(Map& map) {
  // Clearing first keeps areas from being listed twice and drops those that the districts no
  // longer name. The collection stays the same object throughout, because AddBubbles hands it to
  // the bubbles, and a new one would not reach them.
  auto collect = [bounds = map.Land.BubbleVisibilityBounds, districts = map.Land.Districts] {
    bounds->Clear();
    for (auto& area : districts->GetAllHideBubbleAreas()) bounds->Add(area);
  };
  map.Keep(map.Refresh.BubbleVisibilityBounds->Subscribe(collect));
  // This call covers the districts that are already there, and the subscription covers later
  // refreshes.
  collect();
}

void AddTiles(Map& map) {
  // OnTilesRefreshed executes the NavMeshes command, which the characters are given too, so their
  // walkable surfaces can follow the tiles. The completion of a district is looked up through a
  // callback rather than passed as a number, since it changes while the map lives.
  map.Land.Tiles = map.Add<TilesEntity>({
      .Config = The<Assets>().Load<TilesConfig>("config/town/TilesConfig"),
      .PathsConfig = The<Assets>().Load<PathsConfig>("config/town/PathsConfig"),
      .PropsConfig = The<Assets>().Load<PropsConfig>("config/town/PropsConfig"),
      .DecorGrids = map.Land.DecorGrids,
      .RefreshTiles = map.Refresh.Tiles,
      .SetTilesVisible = map.Switches.SetTilesVisible,
      .ClearMap = map.Refresh.ClearMap,
      .DistrictGenerationEnabled = map.Features->GetFeature(config::FeatureNames::DistrictGeneration)->CurrentValue(),
      .TilesNavmeshEnabled = map.Features->GetFeature(config::FeatureNames::TilesNavmesh)->CurrentValue(),
      .GetDistrictCompletion = Calls(map.Land.Completions, &DistrictCompletionsLogic::CompletionOf),
      .Uid = map.Profile.User.Uid,
      .OnTilesRefreshed = Executes(map.Refresh.NavMeshes),
  });
}

void AddDaytime(Map& map) {
  // The clock is asked at each call, because a delta time holds for one frame only.
  map.Add<DaytimeEntity>({
      .Config = The<Assets>().Load<DaytimeConfig>("config/town/DaytimeConfig"),
      .GetDeltaTime = [] { return The<Clock>().DeltaTime(); },
      .DaytimePlay = map.Features->GetFeature(config::FeatureNames::Daytime)->Value(),
      .IsOnboaringEnabled = map.IsOnboardingEnabled,
  });
}

void AddEnvironmentWater(Map& map) {
  // The callback takes its own copy of setEnabled, as it may run long after the build.
  map.Keep(map.IsWaterEnabled->Subscribe(
      [setEnabled = map.SetEnvironmentWaterEnabled](bool isEnabled) { TryInvoke(setEnabled, isEnabled); }));
}

}  // namespace town::map::steps
