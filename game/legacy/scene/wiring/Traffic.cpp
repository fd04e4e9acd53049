#include "game/legacy/scene/wiring/Traffic.h"

#include "engine/assets/Assets.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/content/RemoteTemplatePool.h"
#include "game/content/TransformContent.h"
#include "game/legacy/scene/wiring/RegionMap.h"
#include "game/legacy/traffic/TrafficEntity.h"
#include "game/legacy/traffic/vehicles/VehiclesProvider.h"

namespace legacy::wiring {

RoamerProducts::Services RoamersOf(const RegionMap& map) {
  return {
      .SpawnInitialProducts = map.Products.SpawnInitialProducts,
      .SpawnNewProduct = map.Products.SpawnNewProduct,
      .TapPerform = map.Input.TapPerform,
      .BuildMode = map.Products.BuildMode,
      .ShowProduct = [](const api::ProductData&) { ShowMenu("product_screen_show"); },
  };
}

void AddTraffic(RegionMap& map) {
  auto garage = map.Keep(New<content::TransformContent>("VehicleModels"))->Get();
  auto load = [loader = map.Loader](std::string key) { return loader->LoadAssetAsync<SceneObject>(std::move(key)); };
  map.Add<TrafficEntity>({
      .Provider = The<Assets>().Load<VehiclesProvider>("config/legacy/VehiclesProvider"),
      .Products = RoamersOf(map),
      .SellProduct = map.Traffic.SellProduct,
      .OpenedRegions = map.Regions.OpenedRegions,
      .RemotePool = map.Keep(New<content::RemoteTemplatePool>(load, garage.Get())),
      .FocusVehicle = map.Traffic.FocusVehicle,
  });
}

}  // namespace legacy::wiring
