/*
 * Gives tests a small map with a real building delegate on it, and records what the delegate asks
 * for. Models come from `Load` after a short delay, and the screens that would open are only noted
 * in `Opened`. Tests drive it through `Buildings`, `BuildMode` and `TapPerform`.
 */
#pragma once

#include "engine/assets/Assets.h"
#include "engine/assets/ObjectReader.h"
#include "game/api/test/ApiFixture.h"
#include "game/legacy/products/BuildingControllerDelegate.h"
#include "game/legacy/regions/SpotsController.h"

namespace legacy {

// The parent's scale applies to places and sizes alike: B at z = 20 stands at 30 in the world, and
// a marker 4 wide covers 6 units.
inline constexpr auto ThreeSpots =
    R"({"name": "center", "legacy.SpotsController": {}, "Transform": {"Scale": [1.5, 1.5, 1.5]}, "children": [
  {"name": "A", "legacy.SpotView": {"Size": 4, "HitBox": "Marker", "Marker": "Marker"}, "Transform": {"Position": [10, 0, 0]},
   "children": [{"name": "Marker", "BoxCollider": {"Size": [4, 0.4, 4]}}]},
  {"name": "B", "legacy.SpotView": {"Size": 4, "HitBox": "Marker", "Marker": "Marker"}, "Transform": {"Position": [0, 0, 20]},
   "children": [{"name": "Marker", "BoxCollider": {"Size": [4, 0.4, 4]}}]},
  {"name": "C", "legacy.SpotView": {"Size": 4, "HitBox": "Marker", "Marker": "Marker"}, "Transform": {"Position": [20, 0, 20]},
   "children": [{"name": "Marker", "BoxCollider": {"Size": [4, 0.4, 4]}}]}
]})";

// Three spots of one size, and who puts buildings there.
struct MapOfProducts : api::ApiFixture {
  // The meta id is ten times the product id, so a test can tell which of the two was used.
  static api::ProductData House(int64_t id, std::string spot, std::string key = "buildings/house_04_01") {
    return {.Id = id,
            .Spot = std::move(spot),
            .MetaData = {.Size = 4, .Id = id * 10, .MetaType = "IMMOVABLE", .AssetKey = std::move(key)}};
  }

  Task<Ref<SceneObject>> Load(std::string key) {
    // Noted before the delay, so `Loaded` also counts models that are never used.
    Loaded.push_back(key);
    co_await Delay(0.1f);
    auto model = New<SceneObject>(key);
    PutIntoScene(model);
    co_return model;
  }

  bool IsFree(const char* spot) { return SpotsController::Instance()->GetSpot(spot)->IsFree(); }
  // Null for a product that isn't shown, which tests use to check that a building has gone.
  Ref<BuildingView> View(int64_t id) { return Buildings->GetProductView(id).As<BuildingView>(); }

  std::vector<std::string> Loaded, Opened;
  Ref<Property<core::BuildModeType>> BuildMode = New<Property<core::BuildModeType>>();
  Ref<Command<Ref<Object>>> TapPerform = New<Command<Ref<Object>>>();
  // Has to be declared before `Buildings`: members are initialised in order, and the delegate
  // takes the `SpotsController` that comes into the scene with this map.
  Ref<SceneObject> Map = [] {
    auto map = ObjectReader("map.json").ReadOne(ParseJson(ThreeSpots));
    PutIntoScene(map);
    return map;
  }();
  Ref<BuildingControllerDelegate> Buildings = AddTo(
      Game, New<BuildingControllerDelegate>(
                {.ViewTemplate = The<Assets>().Load<BuildingView>("legacy/products/Building"),
                 .Spots = SpotsController::Instance(),
                 .LoadModel = [this](const std::string& key) { return Load(key); },
                 .BuildMode = BuildMode,
                 .TapPerform = TapPerform,
                 .ShowUser = [this] { Opened.push_back("user"); },
                 .ShowDaily = [this] { Opened.push_back("daily"); },
                 .ShowProduct = [this](const ProductContext& p) { Opened.push_back(std::to_string(p.Meta.Id)); }}));
};

}  // namespace legacy
