/*
 * Builds the editing panel, the badge of district progress and the decors, which work together
 * through shared commands. The panel and the decors hold the same ShowEditingUi, OnDecorPlaced and
 * place-selected command, so neither has to know the other. The progress entity is stored in
 * map.Decors, where AddDecors picks it up. Hence AddDistrictProgress goes before AddDecors, and so
 * do AddCompletions, AddDecorGrids and AddPurchasing.
 */
#include "game/town/map/wiring/Decors.h"

#include "engine/assets/Assets.h"
#include "game/town/map/decors/DecorsEntity.h"
#include "game/town/map/districts/progress/DistrictProgressEntity.h"
#include "game/town/map/districts/progress/DistrictProgressUiView.h"
#include "game/town/map/editing/MapEditEntity.h"
#include "game/town/map/editing/MapEditUiView.h"
#include "game/town/map/wiring/Map.h"

namespace town::map::steps {

void AddEditPanel(Map& map) {
  // One panel serves both editors: it gets the place-selected command of the decors and that of
  // the districts, and AddDistricts passes on the same ShowEditingUi. These commands are made
  // together with the map, so this step needs no other to have run.
  map.Add<MapEditEntity>({
      .ShowEditingUi = map.Editing.ShowEditingUi,
      .IsAwaitConfirm = map.IsAwaitConfirm,
      .MapEditUiTemplate = The<Assets>().Load<MapEditUiView>("town/editing/EditPanel"),
      .UiCommon = map.UiCommon,
      .AssetLoader = map.AssetLoader,
      .OpenShopCategories = map.OpenShopCategories,
      .OverrideHistory = map.OverrideHistory,
      .OnDecorPlaceSelected = map.Decors.OnDecorPlaceSelected,
      .OnDistrictPlaceSelected = map.Editing.OnDistrictPlaceSelected,
      .OnDecorPlaced = map.Editing.OnDecorPlaced,
  });
}

void AddDistrictProgress(Map& map) {
  // The result is stored because AddDecors binds GetShowDistrictProgressTask to it. Until this
  // line has run, the Ref is empty.
  map.Decors.DistrictProgress = map.Add<DistrictProgressEntity>({
      .ViewTemplate = The<Assets>().Load<DistrictProgressUiView>("town/editing/DistrictBadge"),
      .UiCommon = map.UiCommon,
      .Camera = map.Camera,
      .CameraDistance = map.CameraDistance,
  });
}

void AddDecors(Map& map) {
  // Completions is dereferenced right here, so it must be set by now. DecorGrids, Purchasing and
  // DistrictProgress are taken as they stand, and a step that filled them later would not reach
  // this entity. FollowModes switches IsDecorsVisible off while a district is edited, and
  // FanOutRefreshes answers DecorsRefreshMap with new tiles and billboards.
  map.Add<DecorsEntity>({
      .MapItems = map.MapItems,
      .Config = The<Assets>().Load<DecorsConfig>("config/town/DecorsConfig"),
      .TovnikDecorOffsetsConfig = map.TovnikDecorOffsetsConfig,
      .AssetLoader = map.AssetLoader,
      .DecorGrids = map.Land.DecorGrids,
      .DistrictCompletions = map.Land.Completions->Completions(),
      .IsDecorsVisible = map.Switches.IsDecorsVisible,
      .RefreshDecors = map.Refresh.Decors,
      .DecorViewCreated = map.Decors.DecorViewCreated,

      .Camera = map.Camera,
      .CameraControl = map.CameraControl,
      .PlaySound = map.PlaySound,
      .PlayHaptic = map.PlayHaptic,
      .Gestures = map.Gestures,
      .SetInputLocked = map.SetInputLocked,
      .WaitSign = map.UiCommon->WaitSign(),

      .NetworkClient = map.NetworkClient,
      .Analytics = map.Analytics,
      .Purchasing = map.Editing.Purchasing,
      .MapItemClick = map.MapItemClick,
      .SellMapItem = map.SellMapItem,
      .MoveMapItem = map.MoveMapItem,
      .IsDecorEditMode = map.IsDecorEditMode,
      .SetTilesVisible = map.Switches.SetTilesVisible,
      .ShowEditingUi = map.Editing.ShowEditingUi,
      .OnPlaceSelected = map.Decors.OnDecorPlaceSelected,

      .OnDecorPlaced = map.Editing.OnDecorPlaced,
      .DecorsClearMap = map.Refresh.ClearMap,
      .DecorsRefreshMap = map.Refresh.DecorsRefreshMap,
      .GetIndicatorsRefreshTask = Calls(map.Land.Completions, &DistrictCompletionsLogic::RefreshIndicators),
      .UpdateIndicators = Calls(map.Land.Completions, &DistrictCompletionsLogic::UpdateIndicators),
      .GetShowDistrictProgressTask = Calls(map.Decors.DistrictProgress, &DistrictProgressEntity::ShowDistrictProgress),
      .ClaimPurchasedReward = map.Editing.ClaimPurchaseReward,
      .OpenHud = map.OpenHud,
      .MapItemPurchased = map.MapItemPurchased,
      .MapItemSold = map.MapItemSold,
      .NewDecorPlaced = map.Decors.NewDecorPlaced,
  });
}

}  // namespace town::map::steps
