/*
 * Puts together the mode in which buildings change places. Statistics on decor types, the shuffle
 * screen and the entity behind the mode are made in turn and meet in the shared state of the map:
 * the logic and the screen hold the same Stats, the screen and the entity the same SpotClicked and
 * ActiveBuildingMeta.
 */
#include "game/legacy/scene/wiring/Shuffle.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
#include "engine/scene/World.h"
#include "game/legacy/decor/DecorTypeStatsLogic.h"
#include "game/legacy/events/StateMachineEvent.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/products/BuildingControllerDelegate.h"
#include "game/legacy/regions/RegionsEntity.h"
#include "game/legacy/regions/SpotsController.h"
#include "game/legacy/scene/wiring/RegionMap.h"
#include "game/legacy/shuffle/ShuffleEntity.h"
#include "game/legacy/shuffle/ShuffleScreenUI.h"
#include "game/town/map/decors/feedback/DecorMoveUiView.h"
#include "game/ui/quor/common/UiSceneConstraint.h"

namespace legacy::wiring {

namespace {

Ref<town::map::DecorMoveUiView> AddHoldButton(RegionMap& map) {
  // The map keeps the content, since the button returned below is only a part of what it holds.
  auto canvas = map.Keep(content::AsTemplateContent(The<Assets>().Load<Canvas>("legacy/shuffle/HoldButton")))->Get();
  // The result of Find is used at once, so the asset must have a child named Marker with this view
  // on it.
  auto button = canvas->GetTransform().Find("Marker")->Owner().GetComponent<town::map::DecorMoveUiView>();
  button->SceneConstraint()->SetCanvas(canvas);
  return button;
}

}  // namespace

void AddShuffle(RegionMap& map) {
  // The same pack serves the statistics and the screen, so both go by one set of configs.
  auto decors = The<Assets>().Load<DecorConfigPack>("config/legacy/DecorConfigPack");
  map.Add<DecorTypeStatsLogic>({
      .Configs = decors,
      .Region = map.Regions.ChosenRegion,
      .DecorType = map.Products.ActiveBuildingDecorType,
      .Mining = map.Districts.Mining,
      .Stats = map.Products.DecorTypeStats,
  });
  auto screen = TheScreen<ShuffleScreenUI>();
  screen->Init({
      .ActiveBuildingMeta = map.Products.ActiveBuildingMeta,
      .SpotClicked = map.Regions.SpotClicked,
      .RegionStickerTemplate = map.Regions.ChosenStickerTemplate,
      .DecorTypeToConfig = Calls(decors, &DecorConfigPack::DecorTypeToConfig),
      .Stats = map.Products.DecorTypeStats,
  });
  auto menus = The<World>().Find<core::graph::StateMachine>();
  // Regions.Entity is a plain reference and not a shared property, so it must be set before this
  // step; a later assignment would not reach the shuffle. The screen comes first too, because its
  // TickClicked is passed on here.
  map.Add<ShuffleEntity>({
      .ShuffleModeFeatureEnabled = map.GetFeatureEnabled("toggle-transfer-immovables"),
      .HoldPerform = map.Input.HoldPerform,
      .TapPerform = map.Input.TapPerform,
      .Buildings = map.Products.Buildings(),
      .Spots = SpotsController::Instance(),
      .RegionFocus = map.Regions.Entity,
      .BuildMode = map.Products.BuildMode,
      .IsMainScreenIdle = map.Menus.IsMainScreenIdle,
      .IsScreenShown = map.Keep(New<StateMachineEvent>(menus, "shuffle_idle"))->IsEventActive(),
      .TickClicked = screen->TickClicked(),
      .HoldButton = AddHoldButton(map),
      .ActiveBuildingMeta = map.Products.ActiveBuildingMeta,
      .SpotClicked = map.Regions.SpotClicked,
  });
}

}  // namespace legacy::wiring
