/*
 * Sets up the regions of the town, the padlocks on them and their spots, in three steps whose
 * order matters. AddRegions makes the entity, AddPadlocks binds to it and to the camera, and
 * OpenRegions has it grab its views and starts the spots. The steps share OpenedRegions and
 * IsSpotsVisible through the map. A padlock opens its dialogue through TellOfRegion, which tries
 * again if the menu can't be shown yet.
 */
#include "engine/assets/Assets.h"
#include "engine/scene/World.h"
#include "game/legacy/camera/CameraControl.h"
#include "game/legacy/camera/CameraEntity.h"
#include "game/legacy/maps/ContentMap.h"
#include "game/legacy/menus/ShowMenu.h"
#include "game/legacy/regions/MapRegionsView.h"
#include "game/legacy/regions/PadlockEntity.h"
#include "game/legacy/regions/RegionConfigPack.h"
#include "game/legacy/regions/RegionTapes.h"
#include "game/legacy/regions/RegionsEntity.h"
#include "game/legacy/regions/SpotsController.h"
#include "game/legacy/scene/wiring/RegionMap.h"
#include "game/ui/zorvik/screens/base/ZorvikScreen.h"

namespace legacy::wiring {

namespace {

// The dialogue has the town loaded anew with the new region. Whoever was led to another menu meanwhile sees it later.
void TellOfRegion(RegionMap& map) {
  // It ends when the menu was shown or when no unlocked region is left to tell of.
  if (ShowMenu("main_to_map_locked") || !The<PadlockDialogueStatics>().Unlocked) return;
  // First makes each wait good for one return to the main screen, and a further refusal starts a
  // new wait. Two refusals and then a success make three calls of ShowMenu and two subscriptions.
  auto isBack = map.Menus.IsMainScreenIdle->Changes().Where([](bool isIdle) { return isIdle; }).First();
  map.Keep(isBack.Subscribe([&map] { TellOfRegion(map); }));
}

}  // namespace

void AddRegions(RegionMap& map) {
  auto& world = The<World>();
  std::vector<Ref<SpotView>> spots;
  // The entity wants a plain list of views, so the names are dropped.
  for (auto& [name, spot] : SpotsController::Instance()->Spots()) spots.push_back(spot);

  // The entity is stored in the map because the padlocks and the buildings take their sticker
  // templates from it.
  map.Regions.Entity = map.Add<RegionsEntity>({
      .Configs = The<Assets>().Load<RegionConfigPack>("config/legacy/RegionConfigPack"),
      .Map = world.Find<MapRegionsView>(),
      .Tapes = world.FindAll<RegionTapesView>(),
      .Spots = spots,
      .OpenedRegions = map.Regions.OpenedRegions,
      .ChosenRegion = map.Regions.ChosenRegion,
      .ChosenStickerTemplate = map.Regions.ChosenStickerTemplate,
      .AllowStickers = map.Regions.AllowStickers,
      .CameraMoved = map.Input.CameraDragOrZoom,
      .IsSpotsVisible = map.Regions.IsSpotsVisible,
  });
}

void AddPadlocks(RegionMap& map) {
  auto points = map.Keep(content::AsTemplateContent(map.ContentMap->PadlocksPointsRoot))->Get();
  auto view = map.ContentMap->PadlockView->GetComponent<PadlockView>();
  // South2 gets the toggle itself and not its value of now, as IsOn would give, so a change while
  // the town is open can still be noticed.
  map.Add<PadlockEntity>({
      .ViewPointsRoot = points,
      .ViewPool = map.Keep(New<content::TemplatePool<PadlockView>>(view, &points->GetTransform(), false)),
      .OpenedRegions = map.Regions.OpenedRegions,
      .UserLevel = map.Player.Progress->Level,
      .TapPerform = map.Input.TapPerform,
      .FeaturedRegions = {{RegionsConstants::South2, map.GetFeatureEnabled("toggle-map-south-2")}},
      .RegionNameToRegionSticker = Calls(map.Regions.Entity, &RegionsEntity::RegionNameToStickerTemplate),
      .BuildMode = map.Products.BuildMode,
      .SetInputLocked =
          [camera = map.Camera.Entity->Control()](bool isLocked) {
            // There may be no camera control, and then only the screens are locked. Otherwise both
            // are locked and unlocked together, so that the map doesn't move while the menus are
            // held.
            if (camera) camera->SetFullLock(isLocked);
            isLocked ? ui::zorvik::ZorvikScreen::LockInput() : ui::zorvik::ZorvikScreen::UnlockInput();
          },
      .OpenDialogue = [&map] { TellOfRegion(map); },
  });
}

void OpenRegions(RegionMap& map) {
  // AddRegions must have set the entity by now, since it is used without a check.
  map.Regions.Entity->GrabAllRegionViews();

  auto spots = SpotsController::Instance();
  spots->Init(map.Input.TapPerform);
  auto isVisible = map.Regions.IsSpotsVisible;
  // This is the property that AddRegions gave to the entity, so news from the controller reaches
  // the regions without either knowing the other.
  map.Keep(spots->SpotsVisibilityChanged().Subscribe([isVisible](bool visible) { isVisible->Set(visible); }));
}

}  // namespace legacy::wiring
