/*
 * Adds the vehicles on the roads and the characters beside them. Both get their services from
 * RoamersOf, follow the same opened regions and draw their models from a pool of their own, which
 * AddModels makes. They differ in what else they share: vehicles can be sold and focused,
 * characters report where a bubble may be attached.
 */
#include "game/legacy/scene/wiring/Traffic.h"

#include "engine/assets/Assets.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/content/RemoteTemplatePool.h"
#include "game/content/TransformContent.h"
#include "game/legacy/characters/CharacterProducts.h"
#include "game/legacy/characters/CharactersProvider.h"
#include "game/legacy/products/ProductContext.h"
#include "game/legacy/scene/wiring/RegionMap.h"
#include "game/legacy/traffic/TrafficEntity.h"
#include "game/legacy/traffic/vehicles/VehiclesProvider.h"

namespace legacy::wiring {

namespace {

// Both callers get the same spawning, tapping and build mode from the map, so a change here
// affects vehicles and characters alike.
RoamerProducts::Services RoamersOf(const RegionMap& map) {
  return {
      .SpawnInitialProducts = map.Products.SpawnInitialProducts,
      .SpawnNewProduct = map.Products.SpawnNewProduct,
      .TapPerform = map.Input.TapPerform,
      .BuildMode = map.Products.BuildMode,
      .ShowProduct =
          [](const api::ProductData& product) {
            ShowProduct({.Meta = product.MetaData, .ProductId = product.Id, .Refund = product.Refund});
          },
  };
}

// Models that nobody needs at the moment wait below an object of this name.
Ref<content::RemoteTemplatePool> AddModels(RegionMap& map, std::string name) {
  auto parent = map.Keep(New<content::TransformContent>(std::move(name)))->Get();
  // The lambda holds the loader itself and not the map, so the pool can go on loading without a
  // reference to the map.
  auto load = [loader = map.Loader](std::string key) { return loader->LoadAssetAsync<SceneObject>(std::move(key)); };
  // The pool gets only a bare pointer to the parent, which is why the map keeps the parent's
  // content as well.
  return map.Keep(New<content::RemoteTemplatePool>(load, parent.Get()));
}

}  // namespace

void AddTraffic(RegionMap& map) {
  map.Add<TrafficEntity>({
      .Provider = The<Assets>().Load<VehiclesProvider>("config/legacy/VehiclesProvider"),
      .Products = RoamersOf(map),
      .SellProduct = map.Traffic.SellProduct,
      .OpenedRegions = map.Regions.OpenedRegions,
      .RemotePool = AddModels(map, "VehicleModels"),
      .FocusVehicle = map.Traffic.FocusVehicle,
  });
}

void AddCharacters(RegionMap& map) {
  // Whoever needs the characters finds them in map.Traffic, where the reference is empty until
  // this step has run.
  map.Traffic.Characters = map.Add<CharacterProducts>({
      .Provider = The<Assets>().Load<CharactersProvider>("config/legacy/CharactersProvider"),
      .Products = RoamersOf(map),
      .OpenedRegions = map.Regions.OpenedRegions,
      .RemotePool = AddModels(map, "CharacterModels"),
      .OnBubbleTargetSpawned = map.Bubbles.OnBubbleTargetSpawned,
  });
}

}  // namespace legacy::wiring
