#include "engine/assets/Assets.h"
#include "engine/scene/World.h"
#include "game/legacy/regions/MapRegionsView.h"
#include "game/legacy/regions/RegionConfigPack.h"
#include "game/legacy/regions/RegionTapes.h"
#include "game/legacy/regions/RegionsEntity.h"
#include "game/legacy/regions/SpotsController.h"
#include "game/legacy/scene/wiring/RegionMap.h"

namespace legacy::wiring {

void AddRegions(RegionMap& map) {
  auto& world = The<World>();
  std::vector<Ref<SpotView>> spots;
  for (auto& [name, spot] : SpotsController::Instance()->Spots()) spots.push_back(spot);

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

void OpenRegions(RegionMap& map) {
  map.Regions.Entity->GrabAllRegionViews();

  auto spots = SpotsController::Instance();
  spots->Init(map.Input.TapPerform);
  auto isVisible = map.Regions.IsSpotsVisible;
  map.Keep(spots->SpotsVisibilityChanged().Subscribe([isVisible](bool visible) { isVisible->Set(visible); }));
}

}  // namespace legacy::wiring
