/*
 * Adds what decorates the map without being part of its play: seasonal looks, the airplane, promo
 * objects and billboards. Each step stands alone and only passes on what the map already holds, so
 * ContentMap, the loader and the input must be there first.
 */
#include "game/legacy/scene/wiring/Scenery.h"

#include "engine/assets/Assets.h"
#include "engine/draw/Material.h"
#include "game/content/TemplateContent.h"
#include "game/legacy/billboards/BillboardTargets.h"
#include "game/legacy/billboards/RemoteBillboardEntity.h"
#include "game/legacy/maps/ContentMap.h"
#include "game/legacy/scene/seasons/SceneFeatures.h"
#include "game/legacy/scene/wiring/RegionMap.h"
#include "game/legacy/scenery/AirplaneEntity.h"
#include "game/legacy/scenery/AirplanePaths.h"
#include "game/legacy/scenery/PromoObjects.h"

namespace legacy::wiring {

void AddSeasonLooks(RegionMap& map) {
  map.Add<SceneFeatures>({
      .GetFeatureEnabled = map.GetFeatureEnabled,
      .SpringVolume = map.ContentMap->SpringVolume,
      .NySnowFx = map.ContentMap->NySnowFx,
      .Ground = The<Assets>().Load<Material>("materials/legacy/ground"),
      .UserId = map.UserId,
      .PostProcessingActive = map.Menus.PostProcessingActive,
      .AssetLoader = map.Loader,
      .LoadingCounter = map.LoadingCounter,
  });
}

void AddAirplane(RegionMap& map) {
  // AirplaneEntity reads the toggle only while it is built, so one that comes on later brings no
  // plane.
  map.Add<AirplaneEntity>({
      .AssetLoader = map.Loader,
      .IsAirplaneFeatureEnabled = map.GetFeatureEnabled("toggle-airplane"),
      .Paths = map.Keep(content::AsTemplateContent(map.ContentMap->AirplanesPaths->GetComponent<AirplanePaths>())),
  });
}

void AddPromoObjects(RegionMap& map) { map.Add<PromoObjectsEntity>({.TapPerform = map.Input.TapPerform}); }

// This entity takes its targets directly instead of a Ctx, so it is made here and given to Keep.
void AddBillboards(RegionMap& map) { map.Keep(New<RemoteBillboardEntity>(map.ContentMap->BillboardTargets)); }

}  // namespace legacy::wiring
