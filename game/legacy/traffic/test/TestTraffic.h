/*
 * Sets up a traffic entity for tests and keeps hold of what goes into it. The commands and
 * properties are shared with the entity, so a test can act on them from outside, and the ids of
 * the cards it asks for are gathered in a list. Start makes the entity; what a test wants
 * different at that moment has to be set before.
 */
#pragma once

#include "engine/assets/Assets.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/content/RemoteTemplatePool.h"
#include "game/legacy/traffic/TrafficEntity.h"
#include "game/legacy/traffic/vehicles/VehicleView.h"
#include "game/legacy/traffic/vehicles/VehiclesProvider.h"

namespace legacy {

// The map's roads as they are designed, and a player with vehicles. Their models are empty, unless told otherwise.
struct TestTraffic {
  explicit TestTraffic(TestGame& game) : Game(game) {
    // Is done at once with a bare object named after the key, so tests needn't wait for a
    // download.
    Load = [](std::string key) { return Task<Ref<SceneObject>>::Done(New<SceneObject>(key)); };
  }

  void Start(std::vector<std::string> regions) {
    // The regions are set before the entity is made, so it has them from its beginning.
    OpenedRegions->Set(std::move(regions));
    // Looks Load up at each call rather than copying it, so a test can swap the loader even after
    // Start. As it holds `this`, the struct must stay where it is while the pool is in use.
    auto load = [this](std::string key) { return Load(std::move(key)); };
    Entity = AddTo(Game, New<TrafficEntity>({
                             .Provider = Provider,
                             .Products = {Initial, Bought, Tapped, BuildMode,
                                          [this](const api::ProductData& product) { Cards.push_back(product.Id); }},
                             .SellProduct = Sold,
                             .OpenedRegions = OpenedRegions,
                             .RemotePool = AddTo(Game, New<content::RemoteTemplatePool>(load, nullptr)),
                             .FocusVehicle = Focus,
                         }));
  }

  static api::ProductData Product(int64_t id, std::string key = "vehicles/taxi") {
    return {.Id = id, .MetaData = {.MetaType = "VEHICLE", .AssetKey = std::move(key)}};
  }
  void Own(int count) {
    std::vector<api::ProductData> products;
    // Ids count from 1: Own(3) sends 1, 2 and 3 in one list, and Own(0) an empty one.
    for (int id = 1; id <= count; ++id) products.push_back(Product(id));
    Initial->Execute(products);
  }

  // Those on the roads.
  std::vector<Ref<VehicleView>> Vehicles() const { return The<World>().FindAll<VehicleView>(); }

  TestGame& Game;
  Ref<VehiclesProvider> Provider = The<Assets>().Load<VehiclesProvider>("config/legacy/VehiclesProvider");
  std::function<Task<Ref<SceneObject>>(std::string key)> Load;
  Ref<Property<std::vector<std::string>>> OpenedRegions = New<Property<std::vector<std::string>>>();
  Ref<Command<std::vector<api::ProductData>>> Initial = New<Command<std::vector<api::ProductData>>>();
  Ref<Command<api::ProductData>> Bought = New<Command<api::ProductData>>();
  Ref<Command<int64_t>> Sold = New<Command<int64_t>>();
  Ref<Command<Ref<Object>>> Tapped = New<Command<Ref<Object>>>();
  Ref<Command<Ref<Transform>>> Focus = New<Command<Ref<Transform>>>();
  Ref<Property<core::BuildModeType>> BuildMode = New<Property<core::BuildModeType>>();
  // Ids of the products handed to the last of the entity's product callbacks, in the order of the
  // calls.
  std::vector<int64_t> Cards;
  Ref<TrafficEntity> Entity;
};

}  // namespace legacy
